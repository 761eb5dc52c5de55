namespace Match3;

using Zolo.CardLines;
using Zolo.Engine;

public enum PLAYER_TYPE { MAIN, AI, NONEXISTEDSOMEBODY }

/// <summary>A seat and the course of its turns.</summary>
public sealed class M3Player : Component
{
    Operation turn = new();
    (HeldCard Held, M3_CELLS Cell)? choice;
    M3Game game = null!;

    public required SeatPlate View { get; init; }
    public required M3PlayerPool playerPool { get; init; }
    public PLAYER_TYPE playerType { get; init; } = PLAYER_TYPE.NONEXISTEDSOMEBODY;

    public LineSeat Seat { get; private set; } = null!;

    /// <summary>The seat may act now.</summary>
    public bool isPlayable { get; private set; }

    bool IsMain => playerType == PLAYER_TYPE.MAIN;

    public void Init(M3Game game, LineSeat seat, string name, Picture? picture)
    {
        (this.game, Seat) = (game, seat);
        (View.NameText.Text, View.Picture.Art) = (IsMain ? "You" : name, picture);
        Node.Active = true;
        playerPool.Init(game, seat);
    }

    /// <summary>One turn: until a card has been played and all its lines are told, or until the time is up.</summary>
    public IEnumerator<Wait> DoLoading()
    {
        if (IsMain)
        {
            M3SilentEcho.PlayTurnDone();
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        }
        choice = null;
        var thisTurn = turn = new Operation();
        var clock = View.Clock.RunOut(M3Globals.PLAYER_LOAD_TIME, IsMain).Then(turn.Finish);
        GrantPlayable();
        if (!IsMain)
            After(M3Globals.MIN_AI_DECISION_TIME + World.Random.NextDouble() * (M3Globals.MAX_AI_DECISION_TIME - M3Globals.MIN_AI_DECISION_TIME),
                () => { if (turn == thisTurn) UpdateAI(); });
        yield return thisTurn;

        clock.Stop();
        View.Clock.Filled = 0;
        // Time is up with a card in the hand: over the table it is played after all.
        choice ??= M3InputManager.instance!.HeldOverTable(playerPool);
        ProhibitPlayable();
        if (choice is { } chosen) yield return Wait.For(Place(chosen.Held, chosen.Cell));
        playerPool.ResetCardPos();
        View.IsLit = false;
    }

    /// <summary>Takes the first choice of a turn, which ends its clock; there is no second.</summary>
    public void StopLoading(HeldCard held, M3_CELLS cell)
    {
        if (!isPlayable || turn.IsDone) return;
        choice = (held, cell);
        turn.Finish();
    }

    void UpdateAI()
    {
        if (game.Choose(Seat) is { } chosen) StopLoading(chosen.Held, chosen.Cell);
    }

    void GrantPlayable()
    {
        View.IsLit = isPlayable = true;
        playerPool.ActiveCards();
    }

    void ProhibitPlayable()
    {
        isPlayable = false;
        playerPool.InActiveCards();
    }

    // ---- a move

    IEnumerator<Wait> Place(HeldCard held, M3_CELLS cell)
    {
        var move = game.Play(Seat, held, cell);
        var landed = new Operation();
        M3Table.instance!.AddCardToTable(playerPool.Remove(held), cell, landed.Finish);
        if (!IsMain) yield return landed;   // its card flies far and turns over; the player's is there already
        playerPool.IssueNewCard();
        for (int i = 0; i < move.Lines.Count; i++) yield return Wait.For(Tell(move.Lines[i], i));
        M3Mask.instance!.MaskOff();
        M3Notifier.instance!.Clear();
        if (move.Bonus > 0) yield return Wait.For(UpdateCombo(move));
    }

    /// <summary>The score runs up while the line is told.</summary>
    IEnumerator<Wait> Tell(ScoredLine line, int number)
    {
        var table = M3Table.instance!;
        M3Frame[] frames = [.. line.Cells.Select(table.GetFrame)];
        After(0.1, M3SilentEcho.PlayCardPass);
        M3Notifier.instance!.Notify($"{line.Kind.ToString().Replace('_', ' ')} +{(int)line.Kind}", frames);
        View.Count(View.Score + (int)line.Kind, M3Globals.FRAME_LOAD_TIME);
        M3Mask.instance!.MaskOn();
        yield return Wait.For(M3Notifier.instance.Lines.Show(frames, [.. line.Cells.Select(table.CardOn)], View, number));
    }

    IEnumerator<Wait> UpdateCombo(LineMove move)
    {
        M3Notifier.instance!.Notify("COMBO X" + move.Lines.Count, 96);
        yield return Wait.Seconds(M3Globals.COMBO_TOTAL_SHOW_TIME);
        View.Count(View.Score + move.Bonus, 1);
        if (IsMain)
        {
            M3SilentEcho.PlayWin();
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        }
        var told = new Operation();
        M3Notifier.instance.Notify("TOTAL " + move.Bonus, 72, told.Finish);
        yield return told;
    }
}
