namespace CandyMatch;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The goals of a level side by side; the score that is asked for stands last.</summary>
public sealed class GoalUI : Node
{
    readonly List<GoalElement> goalElements = [];
    readonly Row row = new(14) { FitsContent = true };
    readonly float size;
    GoalElement? scoreGoal;

    /// <param name="size">of a goal's picture</param>
    /// <param name="align">0 begins at its place, 0.5 has it in the middle</param>
    public GoalUI(float size = 50, float align = 0.5f) : base("Goals")
    {
        this.size = size;
        Add(row).Pivot = new(align, 0.5f);
    }

    /// <summary>From the first goal to the end of the last one.</summary>
    public float Length => row.Width;

    public void ShowLevelGoal(TargetData targets)
    {
        row.DestroyChildren();
        goalElements.Clear();
        foreach (var goal in targets.Goals) goalElements.Add(row.Add(new GoalElement(Sweets.GetSprite(goal), $"{goal.target}", size)));
        scoreGoal = targets.Score > 0 ? row.Add(new GoalElement(null, $"{targets.Score:N0}", size)) : null;
    }

    public void UpdateGoal(TargetData targets)
    {
        for (int i = 0; i < Math.Min(goalElements.Count, targets.Goals.Count); i++)
        {
            if (targets.Goals[i].target <= 0) goalElements[i].isDone = true;
            else goalElements[i].Target = $"{targets.Goals[i].target}";
        }
        if (targets.isScoreDone && scoreGoal is { } score) score.isDone = true;
    }

    /// <summary>At the end of a lost level: what was not reached is told too.</summary>
    public void ShowResult(TargetData targets)
    {
        for (int i = 0; i < Math.Min(goalElements.Count, targets.Goals.Count); i++) goalElements[i].isDone = targets.Goals[i].isDone;
        if (scoreGoal is { } score) score.isDone = targets.isScoreDone;
    }
}

/// <summary>One goal: its picture, and how much is left or whether it is reached.</summary>
public sealed class GoalElement : Node
{
    readonly Label targetText;
    readonly Node badge;
    readonly Image sign;
    readonly bool hasPicture;

    public GoalElement(Picture? art, string target, float size) : base("Goal")
    {
        hasPicture = art is not null;
        float left;
        targetText = Add(new Label(target, size * 0.56f, 700, Palette.Plum)).Pivoted(0, 0.5f);
        float wide = MathF.Max(size * 0.5f, targetText.Width);
        if (art is not null)
        {
            Add(new Image(art)).Sized(size, size).At(size / 2, size / 2);
            left = size + 6;
            targetText.At(left, size / 2);
        }
        else
        {
            // Its word stands above the number, as with the score.
            left = size * 0.16f;
            var caption = Add(new Label("Target", size * 0.44f, 700, Palette.Of(0x8A5A2B))).Pivoted(0, 0.5f).At(left, size * 0.22f);
            targetText.At(left, size * 0.78f);
            wide = MathF.Max(wide, caption.Width);
        }
        Size = new(left + wide + (art is null ? size * 0.6f : 0), size);
        badge = Add(new Badge()).Sized(size * 0.56f, size * 0.56f)
            .At(art is null ? Width - size * 0.26f : size * 0.9f, art is null ? size / 2 : size * 0.84f).Hidden();
        sign = badge.Add(new Image("look/signs/check")).Sized(size * 0.36f, size * 0.36f).Anchored(0.5f, 0.5f);
    }

    /// <summary>What is left of it.</summary>
    public string Target
    {
        set
        {
            if (targetText.Text == value) return;
            targetText.Text = value;
            if (!targetText.IsMoving()) targetText.Punch(0.25f);
        }
    }

    public bool? isDone
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            badge.Active = value is not null;
            ((Badge)badge).IsGood = value == true;
            sign.Art = Pictures.Get(value == true ? "look/signs/check" : "look/signs/close");
            if (hasPicture) targetText.Active = value is null;
            badge.PopIn();
        }
    }

    sealed class Badge : Node
    {
        public bool IsGood { get; set; }

        protected override void Draw(Painter painter)
        {
            painter.Circle(Width / 2, Height / 2, Width / 2, SKColors.White);
            painter.Circle(Width / 2, Height / 2, Width / 2 - 2.5f, (IsGood ? Palette.Green : Palette.Ruby).Main);
        }
    }
}
