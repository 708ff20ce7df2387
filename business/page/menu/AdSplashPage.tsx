/** An empty screen: the native part draws the launch advert. */
export default function AdSplashPage() {
  return null;
}
