/*
 * Defines the records kept on disk and moves them to and from files through one shared catalog.
 * LevelInfo translates between a LevelData and its stored form, and OfflineDataHandler asks
 * IsPlayable before it turns a loaded one back. Load answers null when there is nothing to use,
 * which leaves the fallback to the caller.
 */
namespace BubbleShooter;

using BubbleShooterEditor;
using Zolo.Engine;

/// <summary>Kinds of bubbles that the player has met.</summary>
public sealed class SpecialBubble
{
    /// <summary>
    /// Holds results of OfflineDataHandler.KindOf, not plain BubbleType numbers: 1 stands for both
    /// chains.
    /// </summary>
    public List<int> _currentSpecialBubble = [];
}

/// <summary>How the player has done: the generator goes by it.</summary>
public sealed class UserInfo
{
    public int levelsPlayed, levelsCompletedWith3Stars, levelsCompletedWith2Stars, levelsCompletedWith1Stars, levelsFailed, averageUsedBubbles;
}

/// <summary>A generated level as it is kept.</summary>
public sealed class LevelInfo
{
    /// <summary>
    /// This list and the next two run in parallel, one entry per cell, which is why IsPlayable
    /// demands equal counts.
    /// </summary>
    public List<float> bubbleColors = [];
    public List<int> bubbleType = [];
    public List<int> counterBubbleNumber = [];
    public int shoot_bubble_number;
    public int max_point_for_this_level;
    public List<int> score_for_stars = [];

    public static LevelInfo Of(LevelData level) => new()
    {
        bubbleColors = level.colors, bubbleType = level.types, counterBubbleNumber = level.counterBubbleCount,
        shoot_bubble_number = level.totalBubblesToShoot,
        max_point_for_this_level = level.maxPointsForLevelCompletion, score_for_stars = level.scoreToStarValues,
    };

    /// <summary>
    /// Checks nothing itself, so IsPlayable has to be asked first.
    /// </summary>
    public LevelData ToLevelData() => new()
    {
        colors = bubbleColors, types = bubbleType, counterBubbleCount = counterBubbleNumber,
        totalBubblesToShoot = shoot_bubble_number, maxPointsForLevelCompletion = max_point_for_this_level, scoreToStarValues = score_for_stars,
    };

    /// <summary>A file may be whole and still hold no level.</summary>
    public bool IsPlayable =>
        bubbleColors.Count >= LevelData.Columns && bubbleType.Count == bubbleColors.Count && counterBubbleNumber.Count == bubbleColors.Count
        && bubbleType.TrueForAll(static type => Enum.IsDefined((BubbleType)type)) && bubbleColors.TrueForAll(static color => color is >= 0 and < 7)
        && shoot_bubble_number > 0 && score_for_stars.Count >= 3;
}

/// <summary>The files beside the preferences. One that is missing or damaged counts as never written.</summary>
static class SaveFiles
{
    const string library = "bubbleshooter";

    /// <summary>
    /// The record names are written out as text, so renaming a class does not change them.
    /// </summary>
    static readonly RecordCatalog records = new RecordCatalog()
        .Add<SpecialBubble>("BubbleShooter.SpecialBubble", library)
        .Add<UserInfo>("BubbleShooter.UserInfo", library).Add<LevelInfo>("BubbleShooter.LevelInfo", library);

    public static T? Load<T>(string name) where T : class => SafeFile.Load(DataFolder.PathOf(name), records.Read<T>);

    public static void Save<T>(string name, T record) where T : class
    {
        // A failed write is logged and play goes on with the record in memory; the caller is not
        // told. Exceptions of other types still reach it.
        try { SafeFile.Write(DataFolder.PathOf(name), records.Write(record)); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { Log.Error($"{name} could not be saved: {problem.Message}"); }
    }
}
