/*
 * Keeps progress in two stores: single numbers under Preferences keys, and whole records in files
 * whose names begin with an identifier that itself lives in Preferences. The constructor clears
 * the booster counts, then loads the known kinds and the player's record, writing fresh ones where
 * nothing loads. LevelWon and LevelLost change the record in memory and save it at once. Generate
 * passes that record to GridCreator and stores the result under its index, where
 * LoadProceduralLevelData finds it again.
 */
namespace BubbleShooter;

using BubbleShooterEditor;
using Zolo.Engine;

/// <summary>All that is kept between two games: stars, scores, the way through the levels, generated levels, the player's record.</summary>
public sealed class OfflineDataHandler
{
    public const string LevelKey = "bubble_shooter_level";

    const string unlocked = "UnlockLevelCount", identifier = "UniqueID", bomb = "Bomb", fire = "Fire";

    readonly Random random;
    readonly SpecialBubble met;

    public OfflineDataHandler(Random random)
    {
        // Must come before the first call of Name, which may draw from it to make the identifier.
        this.random = random;
        ResetBombFireBallCount();
        if (SaveFiles.Load<SpecialBubble>(Name("_SpecialBubble")) is { } known) met = known;
        else
        {
            Log.Info("No file Found----> Creating new File");
            met = new();
            // Creates the file, and marks the ordinary bubble as known so that it is not announced
            // as a new kind. It adds to met, which therefore has to be assigned first.
            SaveSpecialBubble((int)BubbleType.NORMAL);
        }
        LoadUserInfo();
    }

    public UserInfo User { get; private set; } = new();

    /// <summary>Files carry the name of this installation.</summary>
    string GenerateUniqueUID()
    {
        // Once made, the identifier is read back unchanged. With another one, the files already
        // written would no longer be found, since their names start with it.
        if (Preferences.GetText(identifier, "") is { Length: > 0 } known) return known;
        string made = $"ZOLO_BubbleShooter_{random.Draw(3500, 9999)}{random.Draw(3500, 9999)}";
        Preferences.SetText(identifier, made);
        return made;
    }

    string Name(string what) => $"{GenerateUniqueUID()}{what}.sav";

    // ---- the way through the levels; they count from 0

    public static int NextLevel { get => Preferences.GetInt(LevelKey, 0); set => Preferences.SetInt(LevelKey, value); }

    /// <summary>The last open level.</summary>
    public static int UnlockedLevel { get => Preferences.GetInt(unlocked, 0); set => Preferences.SetInt(unlocked, value); }

    public static int GetLevelStarData(int level) => Preferences.GetInt(Star(level), 0);
    public static int GetLevelScoreData(int level) => Preferences.GetInt(Score(level), 0);
    /// <summary>
    /// Keeps the better result: one star after an earlier three leaves three.
    /// </summary>
    public static void SetLevelStarData(int level, int starCount) => Preferences.SetInt(Star(level), Math.Max(starCount, GetLevelStarData(level)));
    public static void SetLevelScoreData(int level, int highScore) => Preferences.SetInt(Score(level), Math.Max(highScore, GetLevelScoreData(level)));

    // Players count from 1.
    static string Star(int level) => $"Level{level + 1}Star";
    static string Score(int level) => $"Level{level + 1}HighScore";

    // ---- boosters never outlive a level

    public static void ResetBombFireBallCount()
    {
        Preferences.SetInt(fire, 0);
        Preferences.SetInt(bomb, 0);
    }

    /// <summary>
    /// Takes the same arguments as BubbleMatch.Counted, where 1 is a booster won and -1 one used.
    /// </summary>
    public static void Count(ShootBubbleType booster, int added)
    {
        string key = booster == ShootBubbleType.BOMB ? bomb : fire;
        Preferences.SetInt(key, Preferences.GetInt(key, 0) + added);
    }

    // ---- kinds of bubbles

    void SaveSpecialBubble(int kind)
    {
        met._currentSpecialBubble.Add(kind);
        SaveFiles.Save(Name("_SpecialBubble"), met);
    }

    /// <summary>The two chains are one kind.</summary>
    public static int KindOf(BubbleType type) => type > BubbleType.CHAINED ? (int)type - 1 : (int)type;

    /// <summary>The first kind of a level that the player has never met; from now on it is known.</summary>
    public BubbleType? CheckForNewSpecialBubble(IEnumerable<BubbleType> types)
    {
        foreach (var type in types)
        {
            // Compares by KindOf: DOUBLE_CHAINED (2) becomes 1, the same as CHAINED, so meeting
            // either chain makes both known.
            if (met._currentSpecialBubble.Contains(KindOf(type))) continue;
            // Only the kind returned is marked. A second unknown kind in the same level stays
            // unknown and can be reported by a later call.
            SaveSpecialBubble(KindOf(type));
            return type;
        }
        return null;
    }

    // ---- the player's record

    void LoadUserInfo()
    {
        if (SaveFiles.Load<UserInfo>(Name("UserInfo")) is { } info) User = info;
        else
        {
            Log.Info("No user info file found!!!!");
            SaveUserInfo();
        }
    }

    void SaveUserInfo() => SaveFiles.Save(Name("UserInfo"), User);

    /// <param name="used">shots</param>
    public void LevelWon(int level, int stars, int score, int used)
    {
        // Has to run before levelsPlayed goes up, because it works out the number of earlier wins
        // from that count.
        SetAvarageUsedBubble(used);
        User.levelsPlayed++;
        if (stars == 3) User.levelsCompletedWith3Stars++;
        if (stars == 2) User.levelsCompletedWith2Stars++;
        if (stars == 1) User.levelsCompletedWith1Stars++;
        SetLevelStarData(level, stars);
        SetLevelScoreData(level, score);
        SaveUserInfo();
    }

    void SetAvarageUsedBubble(int value)
    {
        int before = User.levelsPlayed - User.levelsFailed;
        // A running average over won levels, in whole numbers. With 20 after three wins, a win
        // with 30 shots gives (30 + 60) / 4 = 22. An average of 0 means there is nothing to weigh
        // yet, so the value is taken as it is.
        User.averageUsedBubbles = User.averageUsedBubbles > 0 ? (value + User.averageUsedBubbles * before) / (before + 1) : value;
    }

    /// <summary>
    /// Both counts rise together, so their difference, the number of wins behind the average, stays
    /// the same.
    /// </summary>
    public void LevelLost()
    {
        User.levelsFailed++;
        User.levelsPlayed++;
        SaveUserInfo();
    }

    // ---- generated levels

    public LevelData LoadProceduralLevelData(int index)
    {
        // A file that is missing, damaged or not playable leads to a new level, which Generate
        // saves under the same index. The index enters the name as it is, while star and score
        // keys add one.
        if (SaveFiles.Load<LevelInfo>(Name($"Level{index}")) is { IsPlayable: true } kept) return kept.ToLevelData();
        Log.Info("No level with this index found!!!!");
        return Generate(index, Difficulty.AUTO);
    }

    /// <summary>Makes a level anew, in place of the one that was kept.</summary>
    public LevelData Generate(int index, Difficulty difficulty)
    {
        var level = GridCreator.CreateNewPGLevel(new() { difficulty = difficulty }, SetDataFromUserInfo(), random);
        SaveGeneratedLevelData(level, index);
        return level;
    }

    void SaveGeneratedLevelData(LevelData levelData, int levelIndex) => SaveFiles.Save(Name($"Level{levelIndex}"), LevelInfo.Of(levelData));

    /// <summary>
    /// The arguments go by position and nearly all are int, so two in the wrong order would still
    /// compile.
    /// </summary>
    PG_UserInfo SetDataFromUserInfo() =>
        new(User.levelsPlayed, User.levelsCompletedWith3Stars, User.levelsCompletedWith2Stars,
            User.levelsCompletedWith1Stars, User.levelsFailed, User.averageUsedBubbles);
}
