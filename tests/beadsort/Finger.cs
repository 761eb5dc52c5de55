namespace Zolo.Tests;

using System.Numerics;
using BeadSort;
using Zolo.Engine;

/// <summary>Plays levels with no window: one finger that chooses colours and drags the sucker.</summary>
sealed class Finger
{
    readonly Scene scene;
    readonly int beads;
    Vector2 at;

    public Finger(int level, int seed = 0, IReadOnlyList<LevelData>? levels = null)
    {
        World = new World(seed);
        Preferences.SetInt("currentLevelKey", level);
        scene = World.Open(new BeadSortScene { Levels = levels });
        World.Play(0.1);
        beads = Levels.allLevelData[level % Levels.allLevelData.Count].maxBeadCount;
        Ready();
    }

    /// <summary>A level opened from the lobby.</summary>
    public Finger(GameTable table)
    {
        (World, scene) = (table.World, table.Scene);
        Ready();
        beads = Levels.Beads.Count;
    }

    public World World { get; }
    public LevelManager Levels => GameManager.instance!.levelManager;
    public UiManager Screens => GameManager.instance!.uiManager;
    public MyGameManager Sucker => MyGameManager.Instance!;

    /// <summary>Until the level is announced and the sucker has come down.</summary>
    public void Ready()
    {
        for (int i = 0; i < 400 && !Sucker.IsShown; i++) World.Play(0.1);
        World.Play(1);
    }

    /// <summary>Each bead is in a tray, falling towards one, in the sucker, or on its way back.</summary>
    public void CountBeads()
    {
        Assert.Equal(beads, Levels.Beads.Count);
        Assert.DoesNotContain(Levels.Beads, static bead => bead.State == BeadState.Pooled);
        Assert.Equal(Sucker.Carried.Count, Levels.Beads.Count(static bead => bead.State == BeadState.Carried));
        Assert.All(Levels.Beads, static bead => Assert.True(MathF.Abs(bead.Position.X) < 12
            && MathF.Abs(bead.Position.Z) < 14 && bead.Position.Y is > -1 and < 20, bead.Position.ToString()));
    }

    /// <summary>Under the sucker, so that it stays where it is.</summary>
    public void Press()
    {
        at = new(Sucker.Aim.X, Sucker.Aim.Z);
        Do(World.Input.Down);
    }
    public void Lift() => Do(World.Input.Up);

    /// <summary>Lets go there before the sucker has come along.</summary>
    public void Throw(Vector2 place)
    {
        at = place;
        Lift();
    }

    void Do(Action<long, float, float> act)
    {
        var view = scene.Root.GetAllBelow<SpaceView>().First();
        var pixel = Vector2.Transform(view.Position + view.ToView(new(at.X, Bead.Lying, at.Y)), World.Screen.MatrixOf(scene.Root.Size));
        act(0, pixel.X, pixel.Y);
        World.Step(World.FrameTime);
    }

    /// <summary>Drags the held sucker to a place over the trays.</summary>
    public void DragTo(Vector2 place)
    {
        place = Vector2.Clamp(place, new(-3, -3.8f), new(3, 5.5f));
        for (int i = 0; i < 40; i++)
        {
            var way = place - new Vector2(Sucker.Aim.X, Sucker.Aim.Z);
            if (way.Length() < 0.05f) break;
            at += way * MathF.Min(1, 0.5f / way.Length());
            Do(World.Input.Move);
        }
        World.Play(0.12);
    }

    public void Choose(BeadType colour) => Screens.SelectionButtons.First(button => button.beadType == colour).OnSelectionButtonClick();

    /// <summary>Brings one load of a colour home; false when all are there.</summary>
    public bool Bring(BeadType colour, int most = 30)
    {
        if (!Levels.Beads.Any(bead => bead.type == colour && bead.isPickable)) return false;
        // The fullest of its trays is not the one that needs them.
        var home = Levels.currentBeadHolders.Where(holder => holder.beadType == colour)
            .MinBy(static holder => holder.currentBeadCount / (float)holder.maxBeadCount)!;
        Choose(colour);
        Press();
        for (int i = 0; i < 30 && Sucker.Carried.Count < most; i++)
        {
            if (Levels.Beads.FirstOrDefault(bead => bead.type == colour && bead.isPickable) is not { } next) break;
            DragTo(new(next.Position.X, next.Position.Z));
        }
        DragTo(home.Shape.Middle);
        World.Play(0.2);
        Lift();
        World.Play(0.8 + Sucker.Carried.Count * 0.03);
        return true;
    }

    /// <summary>Brings all home. Says whether the level was won.</summary>
    public bool Solve(int most = 12)
    {
        for (int load = 0; load < most && !Levels.isLevelClear; load++)
            foreach (var colour in Levels.currentBeadHolders.Select(static holder => holder.beadType).Distinct().ToArray())
            {
                if (Levels.isLevelClear) break;
                Bring(colour);
                if (!Levels.isLevelClear) CountBeads();
            }
        return Levels.isLevelClear;
    }
}
