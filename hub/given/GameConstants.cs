/// <summary>Constants of the older games.</summary>
public static class GameConstants
{
    public static string GAME_URL_GPLAY => ZoloKit.Analytics.GameConstants.GAME_URL_GPLAY;
    public static string GAME_PACKAGE_NAME => ZoloKit.Analytics.GameConstants.GAME_PACKAGE_NAME;
    public const string INSTALL_TIME_KEY = ZoloKit.Analytics.GameConstants.INSTALL_TIME_KEY;
}
