namespace Zolo.Patience;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;

/// <summary>A card that finds its way home. It can be caught in flight and sent elsewhere at any moment.</summary>
public sealed class TableCard : CardVisual
{
    Tween? flight, growth;
    TimedStep? turn;
    bool isFaceUp;

    /// <summary>Where it belongs.</summary>
    public Vector2 Home { get; private set; } = new(float.NaN);

    /// <summary>On its way, or in the player's hand.</summary>
    public bool IsAway { get; private set; }

    /// <summary>Called for the cards of a pile from the lowest up: each comes to lie on those before it.</summary>
    /// <param name="wait">seconds before it leaves</param>
    public void GoHome(Vector2 home, float size, bool faceUp, double seconds, double wait, Action landed)
    {
        bool isMoved = home != Home || IsAway && flight is null, wasCovered = !Active;
        if (isMoved || faceUp != isFaceUp) Active = true;   // else its turn would not begin
        if (!isMoved || wait <= 0) ToFront();   // who waits still lies among others
        if (isMoved)
        {
            (Home, IsAway) = (home, true);
            HasShadow = wait <= 0 || !wasCovered;   // a covered one waits among many on one spot
            flight?.Stop();
            growth?.Stop();   // it may not have begun yet
            flight = this.MoveTo(home, seconds).Ease(Ease.OutCubic).After(wait).OnStart(Leave).Then(() =>
            {
                Rest();
                landed();
            });
            this.TurnTo(0, seconds);
            growth = this.ScaleTo(size, seconds).After(wait);
        }
        if (faceUp == isFaceUp) return;
        isFaceUp = faceUp;
        turn?.Stop();
        turn = After(wait, () => ShowSide(seconds));
    }

    /// <summary>Lays it somewhere at once.</summary>
    public void Lay(Vector2 place, float size, bool faceUp)
    {
        isFaceUp = faceUp;
        Catch();
        Rest();
        ToFront();
        Position = Home = place;
        Rotation = 0;
        Scale = new(size);
    }

    /// <summary>Stops it where it is, for the hand that takes it.</summary>
    public void Catch()
    {
        turn?.Stop();
        FinishTurn();
        ShowSide(0);
        this.StopMotion();
        Rest();
        IsAway = true;
    }

    void Leave()
    {
        HasShadow = true;
        ToFront();
        Layer = 1;
    }

    void Rest()
    {
        flight = null;
        IsAway = false;
        HasShadow = true;
        Layer = 0;
    }

    void ShowSide(double seconds)
    {
        if (Flipped == isFaceUp) Flip((float)seconds);
    }
}

/// <summary>Makes the cards of these tables.</summary>
public sealed class TableCardBuilder : CardBuilder
{
    protected override CardVisual MakeView() => new TableCard { Rises = false };

    public override void SetupCard(CardVisual view, ICard card)
    {
        base.SetupCard(view, card);
        view.SetCardStyle(CardStyle.COLUMN);
    }
}
