namespace BeadSort;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>Builds a level, and notices when every bead has found its tray.</summary>
/// <param name="course">none for a board that is only tried</param>
public class LevelManager(IReadOnlyList<LevelData> allLevelData, LevelCourse? course) : Component
{
    const float dropHeight = 12;

    readonly List<Bead> beads = [];
    readonly List<BeadHolder> holders = [];
    readonly List<(Solid Look, Body3D Body)> dividers = [];
    int beadSpawnEndCount;

    /// <summary>A few beads are larger than many: so they fill their trays as well.</summary>
    float baseScale = 1;

    public IReadOnlyList<LevelData> allLevelData { get; } = allLevelData;

    /// <summary>All beads that are in play.</summary>
    public IReadOnlyList<Bead> Beads => beads;
    public IReadOnlyList<BeadHolder> currentBeadHolders => holders;

    /// <summary>All beads of a level have the same.</summary>
    public BeadShape Shape { get; private set; }

    /// <summary>The room in all trays, and the beads that lie right.</summary>
    public int totalBeadCount { get; private set; }
    public int currentBeadCount { get; private set; }
    public bool isLevelClear { get; private set; }

    /// <summary>Counts on after the last level, when the first ones come again.</summary>
    public int currentLevelNumber => course?.Next ?? 0;

    protected static GameManager Game => GameManager.instance!;

    public void LoadLevel()
    {
        Reset();
        LoadLevelData((course?.Begin() ?? 0) % allLevelData.Count);
    }

    public void LoadLevelData(int num)
    {
        // Simple shapes come more often.
        Shape = (BeadShape)World.Random.Next(World.Random.Next(2) == 1 ? 3 : 5);
        var level = allLevelData[num];
        baseScale = Math.Clamp(MathF.Pow(110f / level.maxBeadCount, 0.22f), 1, 1.4f);
        Game.View.Get<BoardCamera>()!.IsRound = level.allHolderData[0].beadHolderType is BeadHolderType.circleHalf
            or BeadHolderType.circleOneThird or BeadHolderType.circleOneForth;
        foreach (var data in level.allHolderData)
        {
            var holder = NewHolder(data);
            holder.Counted = OnBeadCountUpdate;
            totalBeadCount += data.maxBeadCount;
            holders.Add(holder);
        }
        foreach (var place in level.allDeviders) AddDivider(place);
        foreach (var holder in holders) Run(SpawnBead(holder));
    }

    protected virtual BeadHolder NewHolder(BeadHolderData data) => new(data, Game.View, Game.Physics, Utility.HolderTint(Game.currentLevelNumbr));

    void AddDivider(TransFormData place)
    {
        const float top = 1.6f, thickness = 0.1f;
        var at = place.position with { Y = top / 2 };
        var look = Game.View.Space.Add(new Solid(Forms.Box(place.scale.X, top, thickness, 0.05f),
            new(Palette.Of(0x9B6BE8), Gloss: 0.7f)) { Position = at, Rotation = place.rotation });
        var body = Game.Physics.AddFixed("Divider", at, Shape3D.Box(place.scale.X, top, thickness));
        body.Rotation = place.rotation;
        dividers.Add((look, body));
    }

    IEnumerator<Wait> SpawnBead(BeadHolder holder)
    {
        foreach (var (type, count) in holder.spawnDivisions)
            for (int i = 0; i < count; i++)
            {
                if (Game.GetBeadToUse(Shape) is { } bead)
                {
                    var place = holder.spawnPoint + new Vector3(Around(0.3f), dropHeight, Around(0.3f));
                    var turn = Quaternion.CreateFromYawPitchRoll(0, Angle(), Angle());
                    bead.Appear(type, place, turn, baseScale * (Game.currentLevelNumbr < 30 ? 1 : Size(holder)));
                    beads.Add(bead);
                }
                yield return Wait.Seconds(0.1);
                Game.PlayBeadDropClip();
            }
        if (++beadSpawnEndCount == holders.Count) After(1, () => Game.OnLevelLoaded(currentLevelNumber));
    }

    float Around(float reach) => (World.Random.NextSingle() * 2 - 1) * reach;
    float Angle() => World.Random.Next(90) * MathF.PI / 180;

    /// <summary>Later levels mix large and small beads.</summary>
    float Size(BeadHolder holder)
    {
        bool isLarge = World.Random.Next(2) == 1;
        return holder.maxBeadCount <= 15 ? 1.25f : isLarge ? 1.1f : 0.85f;
    }

    protected override void FixedUpdate()
    {
        // The last bead ends the level, and with it the list.
        for (int i = 0; i < beads.Count; i++) beads[i].FixedUpdate(holders, MyGameManager.Instance!.BeadWithdrow);
    }

    protected virtual void OnBeadCountUpdate(int val)
    {
        currentBeadCount += val;
        Game.uiManager.SetSliderValue(currentBeadCount / (float)totalBeadCount);
        if (currentBeadCount != totalBeadCount || isLevelClear) return;
        isLevelClear = true;
        OnLevelComplete();
    }

    void OnLevelComplete()
    {
        MyGameManager.Instance!.Empty();
        Game.OnLevelComplete();
        course?.Won(new(true, "Level Complete!", "Next", course.GoOn) { Shown = static () => { } });   // it is heard with the word
    }

    /// <summary>Empties the board; whatever a bead was doing, it lies in its pool then.</summary>
    public void Reset()
    {
        StopSteps();
        isLevelClear = false;
        Game.count = beadSpawnEndCount = 0;
        foreach (var holder in holders) holder.Counted = null;
        MyGameManager.Instance!.Empty();
        foreach (var bead in beads) bead.Return();
        beads.Clear();
        foreach (var holder in holders) holder.Remove();
        holders.Clear();
        foreach (var (look, body) in dividers)
        {
            Game.View.Space.Remove(look);
            body.Remove();
        }
        dividers.Clear();
        currentBeadCount = totalBeadCount = 0;
    }
}
