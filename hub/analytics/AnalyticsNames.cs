/*
 * Fixed texts that the reporting code passes to GameAnalytics.LogEvents, which picks a branch by
 * the counter and builds the event's name from the other texts. Some constants therefore end up
 * inside event names, while others only select a branch. Changing a text of the first kind changes
 * the name under which events are counted.
 */
namespace ZoloKit.Analytics;

/// <summary>The names under which the program reports. Five of them reach the analytics service, see <see cref="GameAnalytics"/>.</summary>
public static class AnalyticsEventsCounter
{
    /// <summary>
    /// Goes behind the game's prefix: prefix "abc" gives the event "abc_game_start".
    /// </summary>
    public const string GAME_START = "game_start";
    public const string GAME_END = "game_end";
    /// <summary>
    /// Only selects the branch; the event itself is named by USER_OLD or USER_NEW.
    /// </summary>
    public const string USER_LOAD = "user_load";
    public const string SESSION_TIME = "session_time";
    public const string ADS = "ads";
    public const string BTN_PRESS = "button";
    public const string FEATURED_GAME_INDEX = "fc_feature";
    public const string PLAYER_CHOICE = "player_info";
    public const string CARD_GAME_ROUND = "cards";
}

public static class AnalyticsEventsExtras
{
    public const string USER_OLD = "get_user";
    public const string USER_NEW = "create_user";
    /// <summary>
    /// Stands before AD_DONE in the event's name, as in "banner_ad_complete".
    /// </summary>
    public const string AD_NAME_BANNER = "banner";
    public const string AD_NAME_INTERISTITIAL = "interistitial";
    public const string AD_NAME_REWARD = "reward";
    public const string AD_DONE = "ad_complete";
    public const string BTN_RATEUS = "rate_us";
    public const string BTN_SHARE = "share";
    public const string BTN_CHAT = "chat";
    public const string BTN_TV = "zoltv";
    public const string BTN_MULTIPLAYER = "multiplayer";
    public const string BTN_SEARCH = "search";

    /// <summary>How many people play: GMODE_1P alone or against the computer, GMODE_2P two on one device.</summary>
    public enum GameModes { NONE, GMODE_1P, GMODE_2P, GMODE_3P, GMODE_4P, GMODE_5P, GMODE_6P }

    public enum ButtonNames { NONE, RATEUS, SHARE, CHAT, TV, MULTIPLAYER, SEARCH }

    /// <summary>
    /// NONE and undefined values give an empty text.
    /// </summary>
    public static string TextOf(ButtonNames button) => button switch
    {
        ButtonNames.RATEUS => BTN_RATEUS,
        ButtonNames.SHARE => BTN_SHARE,
        ButtonNames.CHAT => BTN_CHAT,
        ButtonNames.TV => BTN_TV,
        ButtonNames.MULTIPLAYER => BTN_MULTIPLAYER,
        ButtonNames.SEARCH => BTN_SEARCH,
        _ => "",
    };

    // ---- given

    public const string AD_LOAD = "ad_load";
    public const string AD_OPEN = "ad_shown";
    /// <summary>
    /// Same text as SystemAnalyticsHandler.GetModeName builds from the enum's number, GMODE_1P
    /// being 1.
    /// </summary>
    public const string GAME_MODE_1P = "1p";
    public const string GAME_MODE_2P = "2p";
    public const string GAME_MODE_3P = "3p";
    public const string GAME_MODE_4P = "4p";
    public const string GAME_MODE_5P = "5p";
    public const string GAME_MODE_6P = "6p";
}

/// <summary>Where the program is offered, once it is: settings of the release.</summary>
public static class GameConstants
{
    public static string GAME_URL_GPLAY { get; set; } = "";
    public static string GAME_PACKAGE_NAME { get; set; } = "";
    /// <summary>
    /// Preference whose mere presence marks a known user; under another key, existing installations
    /// would report "create_user" once more.
    /// </summary>
    public const string INSTALL_TIME_KEY = "install_time_key";
}
