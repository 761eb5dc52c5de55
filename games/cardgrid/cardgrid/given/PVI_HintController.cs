namespace PavrikImproved;

using System.Numerics;
using Zolo.Engine;

/// <summary>Simpler hints for a table without lessons: in the first three turns card and cell light up.</summary>
public sealed class PVI_HintController : Component
{
    const int most = 3;

    PVI_Cell? previousPlayedCell;
    int hintCount;

    public required PVI_Board m_Board { get; init; }
    public required PVI_GamePlayLoop m_GamePlayLoop { get; init; }
    public required IReadOnlyList<PVI_Player> m_AllPlayers { get; init; }

    /// <summary>Lies on the cell that is meant.</summary>
    public required Node m_BoardHight { get; init; }

    protected override void Start()
    {
        m_BoardHight.Active = false;
        m_Board._OnCardPlacedObservers += HighlightLastPlayedCell;
        m_GamePlayLoop.OnPlayCardObserver += OnTurn;
    }

    void OnTurn(PVI_Player player)
    {
        if (hintCount >= most) return;
        hintCount++;
        Clear();
        if (player.PlayerType != PlayerType.CLIENT || DecideFromAI(player) is not { } hint) return;
        m_BoardHight.CanvasPosition = hint.Cell.CanvasPosition;
        var slot = player.All4CardAnchorsHighlights[hint.Card.indexInPlayerCardHolder];
        slot.ToFront();
        foreach (var light in (Node[])[m_BoardHight, slot])
        {
            light.Active = true;
            light.Scale = new(0.01f);
            light.ScaleTo(Vector2.One, 0.5).Repeat(-1);
        }
    }

    public (PVI_CardData Card, PVI_Cell Cell)? DecideFromAI(PVI_Player player) => player.FreeChoice(m_Board);

    void Clear()
    {
        IEnumerable<Node> lights = [m_BoardHight, .. m_AllPlayers.SelectMany(static player => player.All4CardAnchorsHighlights)];
        foreach (var light in lights)
        {
            light.StopMotion();
            light.Active = false;
        }
    }

    public void HighlightLastPlayedCell(PVI_Cell cell)
    {
        Clear();
        if (previousPlayedCell is not null) previousPlayedCell.LastCardHighLight.Active = false;
        previousPlayedCell = cell;
        cell.LastCardHighLight.Active = true;
    }
}
