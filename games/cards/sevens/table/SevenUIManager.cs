using System.Globalization;
using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What the table shows beside the cards: whose turn it is, who passes, how many cards everybody holds.</summary>
public sealed class SevenUIManager : TableScreen
{
    SevenOwnSeat OwnSeat => AvatarPos[0].GetAllBelow<SevenOwnSeat>().Single();

    public SevenBoard? Board { get; set; }
    public PushButton? m_PassButton { get; set; }

    protected override string ResumeQuestion => "Resume Last Game?";
    protected override string ResumeHeading => "New Game";

    protected override string TextOfDeal(int deal) => $"Deal {deal + 1} of {SevenDB.GAME_LENGTH} · Lowest wins";
    protected override bool LowestWins => true;

    SevenSeatFigures Figures(int seat) => AvatarPos[seat].GetBelow<SevenSeatFigures>()!;

    public void ShowBoard(SevenDB board) => Board?.Show(board);

    public void ShowCards(int seat, int count)
    {
        var label = Figures(seat).Cards;
        label.Text = Text(count);
        // The last cards are a warning to everybody else.
        label.Colour = count <= 2 ? Palette.Ruby.Light : Palette.Gold;
    }

    public void ShowTotal(int seat, int total) => Figures(seat).Total.Text = seat == 0 ? Text(total) : "Total " + Text(total);

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- the turn

    public void ShowIndicator(string text)
    {
        OwnSeat.Indicator.Text = text;
        SetTurnIndicator(true);
    }

    public void HideIndicator()
    {
        OwnSeat.Indicator.Text = "";
        SetTurnIndicator(false);
    }

    /// <summary>Nothing fits: the player can only pass.</summary>
    public void ShowPassBtn(Action passed)
    {
        if (m_PassButton is not { } button) return;
        button.Active = true;
        button.PopIn();
        button.Clicked = () =>
        {
            button.Clicked = null;
            button.Active = false;
            passed();
        };
    }

    public void PassIconVisible(int seat, bool on)
    {
        if (Figures(seat).PassIcon is not { } icon) return;
        icon.Active = on;
        if (on) icon.PopIn();
    }

    public void StopAsking()
    {
        HideIndicator();
        if (m_PassButton is { } button) button.Active = false;
        for (int seat = 1; seat < AvatarPos.Length; seat++) PassIconVisible(seat, false);
    }

    // ---- scores

    /// <summary>Writes the row of a deal, and the new totals beside every face.</summary>
    public void AddEntry(GameData deal)
    {
        float[] totals = Totals(deal);
        ShowScores(InSeatOrder(deal, static (deal, seat) => deal.scoreOfAllPlayers[seat]), totals);
        for (int seat = 0; seat < totals.Length; seat++) ShowTotal(seat, (int)totals[seat]);
    }

    public void ShowScoreboard(GameData deal, Action done)
    {
        AddEntry(deal);
        ShowPlayersScore(done);
    }

    public void ShowFinalScoreboard(bool win, GameData last) => ShowResult(Totals(last), win);

    float[] Totals(GameData deal) => InSeatOrder(deal, static (deal, seat) => deal.extraDataOfAllPlayers![seat]);
    float[] InSeatOrder(GameData deal, Func<GameData, int, float> value) => [.. Enumerable.Range(0, AvatarPos.Length).Select(seat => value(deal, seat))];
}
