/*
 * Decides what a generated level will be and writes it into one PG_LevelInfo, without placing a
 * bubble. CreateNewLevelInfo runs steps that lean on each other: the difficulty sets rows, shots,
 * kinds and colours, the scores are reckoned before the shapes cost some shots, and the number of
 * shapes fixes where they start. GridCreator fills the grid from the result and comes back to
 * GetSpecialBubbleLimit for the share of a special kind.
 */
namespace BubbleShooter;

using static BubbleShooter.BubbleType;
using static BubbleShooter.Difficulty;

/// <summary>The first half of making a level: how hard, how long, which kinds and colours, what scores, which shapes.</summary>
public sealed class DecisionMacking(PG_UserInfo userInfo, PG_Values values, Random random)
{
    PG_LevelInfo info = new();

    public PG_LevelInfo CreateNewLevelInfo()
    {
        // A fresh object empties the lists, so a second call adds nothing to a level already
        // handed out.
        info = new();
        SetDifficulty();
        switch (info.difficulty)
        {
            case EASY: SetLevel(random.Draw(10, 14), 4.5f, random.Draw(3, 4), random.Draw(4, 5)); break;
            case MEDIUM: SetLevel(random.Draw(12, 17), 3.43f, random.Draw(3, 4), random.Draw(4, 5)); break;
            default:
                // Listed before SetLevel, so that STONE counts as one of the four kinds.
                info.typeList.Add(STONE);
                SetLevel(random.Draw(16, 21), 2.9f, 4, random.Draw(5, 6));
                break;
        }
        SetPointPerStars();
        SetShapeForGrid();
        SetShapeStartPointAndLength();
        return info;
    }

    /// <summary>Who wins three stars meets harder levels, who fails meets fewer of them.</summary>
    void SetDifficulty()
    {
        int hard = 10, medium = 30, played = userInfo.totalPlayedLevel;
        if (played > 20)
        {
            // Both numbers are limits for one draw from 0 to 99, so medium includes hard. Of 40
            // levels, 20 with three stars, 10 with two and 10 failed give failed 5, hard 15 and
            // medium 20: below 15 is HARD, 15 to 19 MEDIUM, the rest EASY. A negative limit is
            // never met.
            int failed = userInfo.totalFailed * 20 / played;
            hard = userInfo.totalCompled3 * 40 / played - failed;
            medium = hard + (userInfo.totalCompled2 * 40 / played - failed);
            info.maxUnlockType = played < 200 ? played / 20 : 9;
        }
        int drawn = random.Next(100);
        info.difficulty = values.difficulty != AUTO ? values.difficulty : drawn < hard ? HARD : drawn < medium ? MEDIUM : EASY;
        if (info.difficulty == EASY) info.maxUnlockType = Math.Min(2, info.maxUnlockType);
    }

    void SetLevel(int rows, float shotsPerRow, int types, int colors)
    {
        info.maxRow = rows;
        info.totalShootBubble = (int)(rows * shotsPerRow);
        StoreTypeAndColor(types, colors);
    }

    void StoreTypeAndColor(int totalType, int totalColor)
    {
        info.typeList.Add(NORMAL);
        info.colorList.Add(BubbleColor.DOUBLE_COLOR);
        // The forced kind goes in whatever maxUnlockType and the enemies say; kinds drawn later
        // must get on with it.
        if (!info.typeList.Contains(values.fourceType)) info.typeList.Add(values.fourceType);
        // A low maxUnlockType may not offer enough kinds, so the passes are limited. DOUBLE_COLOR
        // counts as well: a totalColor of 4 leaves at most three plain colours.
        for (int pass = 0; pass < 50 && (info.typeList.Count < totalType || info.colorList.Count < totalColor); pass++)
        {
            if (info.typeList.Count < totalType)
            {
                var type = GridData.serialType[random.Draw(1, Math.Max(info.maxUnlockType, 1))];
                if (!info.typeList.Contains(type) && !info.typeList.Exists(listed => GridData.AreEnemies(listed, type))) info.typeList.Add(type);
            }
            if (info.colorList.Count < totalColor)
            {
                var color = (BubbleColor)random.Draw(1, 6);
                if (!info.colorList.Contains(color)) info.colorList.Add(color);
            }
        }
        // Missing kinds are made up from the friends, unlocked or not. The copy keeps the shuffle
        // out of the shared array.
        var friends = GridData.friendForever.ToArray();
        MathG.Shuffle(friends, random);
        info.typeList.AddRange([.. friends.Where(friend => !info.typeList.Contains(friend)).Take(Math.Max(0, totalType - info.typeList.Count))]);
        if (info.difficulty == HARD && info.typeList.Count <= 2) info.totalShootBubble += MathG.Percentage(info.totalShootBubble, 20);
    }

    void SetPointPerStars()
    {
        int all = info.maxPointForLevel = values.valuePerRow * info.maxRow + values.valuePerShoolBubble[(int)info.difficulty] * info.totalShootBubble;
        (int, int)[] parts = info.difficulty switch
        {
            EASY => [(15, 19), (35, 44), (60, 74)],
            MEDIUM => [(20, 24), (45, 54), (66, 74)],
            _ => [(15, 24), (55, 64), (70, 84)],
        };
        info.pointPerStars = [.. parts.Select(part => MathG.Percentage(all, random.Draw(part.Item1, part.Item2)))];
    }

    void SetShapeForGrid()
    {
        info.maxShape = info.difficulty switch { EASY => 6, MEDIUM => 4, _ => 3 };
        if (values.fourceShape != Shape.NONE) info.shapeList.Add(values.fourceShape);
        else for (int i = 0; i < info.maxShape; i++) info.shapeList.Add((Shape)random.Draw(1, 14));
        info.totalShootBubble -= MathG.Percentage(info.totalShootBubble, values.decrementShootBubbleFroShape * info.maxShape);
    }

    void SetShapeStartPointAndLength()
    {
        // Two shapes share a band of rows, and an odd one still gets a band: 3 shapes need 2. With
        // 12 rows and 6 shapes there are 3 bands of 4 rows, starting at rows 0, 4 and 8 in columns
        // 3 and 7.
        int pairs = (info.maxShape + 1) / 2;
        info.shapeLength = info.maxRow / pairs;
        for (int i = 0; i < pairs; i++) info.shapeStartIndexs.AddRange([MathG.Index(i * info.shapeLength, 3), MathG.Index(i * info.shapeLength, 7)]);
    }

    /// <summary>As many cells one special kind takes.</summary>
    public int GetSpecialBubbleLimit(BubbleType type, PG_LevelInfo level)
    {
        if (!level.typeList.Contains(type)) return 0;
        // NORMAL and STONE do not count as company, but chains do: NORMAL, STONE and ICE leave ICE
        // alone, and CHAINED beside them ends that.
        bool isAlone = level.typeList.Count - 1 - (level.typeList.Contains(STONE) ? 1 : 0) <= 1;
        int percent = (type, isAlone) switch
        {
            (COUNTER_BUBBLE, true) => random.Draw(10, 13),
            (COUNTER_BUBBLE, false) => 6,
            (STONE, true) => 15,
            (STONE, false) => random.Draw(6, 7),
            (DIAMOND, true) => 12,
            (BLACK_HOLE, true) => 6,
            (WATER_BUBBLE, true) => random.Draw(7, 8),
            (SLIME, true) => 14,
            (SLIME, false) => random.Draw(5, 8),
            (ICE, true) => 7,
            (DIAMOND or BLACK_HOLE or WATER_BUBBLE or ICE, false) => 4,
            _ => 0,
        };
        return MathG.Percentage(level.totalBubbles, percent + MathG.Percentage(percent, values.increaseBubbleLimite));
    }
}
