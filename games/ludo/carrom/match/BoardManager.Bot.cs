namespace CARROM;

using System.Numerics;
using Zolo.Engine;

/// <summary>The longest pauses of a computer player, in seconds.</summary>
public sealed record FakeDelayData(float minValue = 0.3f, float initialDelayMax = 0.8f, float fakeDelayMax = 1.2f, float shotDelayMax = 1);

/// <summary>A computer player's strike takes its time, as a person's does.</summary>
public sealed partial class BoardManager
{
    const double pull = 1;

    public FakeDelayData m_FakeDelayData { get; init; } = new();

    void TakeShot(CarromPlayer player)
    {
        var shot = player.GetShot();
        MakeStrikeRequest(player.PlayerID, shot.StrikerPosition, shot.Direction, shot.Strength);
        if (MyGizmos.instance is not { } gizmos) return;
        gizmos.Clear();
        foreach (var zone in player.QuadList) gizmos.DrawQuadScreenPoints_UI(zone.StartPos, zone.EndPos);
        gizmos.DrawLineWithScreenPoints_UI(shot.StrikerPosition, shot.StrikerPosition + 100 * shot.Direction);
    }

    public void MakeStrikeRequest(int seat, Vector2 strikerPosition, Vector2 direction, float strength)
    {
        if (seat == Match.CurrentPlayerID) Run(Strike());

        IEnumerator<Wait> Strike()
        {
            var pauses = m_FakeDelayData;
            float initial = Between(0.8f * pauses.initialDelayMax, pauses.initialDelayMax);
            float fake = Between(pauses.minValue, pauses.fakeDelayMax), shot = Between(pauses.minValue, pauses.shotDelayMax);
            yield return Wait.Seconds(initial);
            shouldCheckPositionValidity = true;
            Striker.AnimateToRandomPositions(World.Random.Next(3), fake);
            yield return Wait.Seconds(fake + 0.15f * shot);
            yield return Striker.AnimateToPosition(strikerPosition, 0.45f * shot);
            Striker.AnimateStrikerDragArea(direction);
            yield return Wait.Seconds(pull);
            Striker.Strike(direction, strength);
        }
    }

    float Between(float least, float most) => least + (most - least) * World.Random.NextSingle();
}
