using FENNIK_KIT;

/// <summary>
/// A finished deal as it is saved: numbered points, and beside them numbered bags. The seats' failed nils are 0 to 3; 4 and
/// 5 are what the deal brought the teams, 6 and 7 what they have in the match.
/// </summary>
public readonly record struct SpadesDealRecord(GameData Data)
{
    const int deal = 4, match = 6, bids = 8, tricks = 12, blindNil = -1;

    public int Score(int team) => Data.scoreOfAllPlayers[deal + team];
    public int Total(int team) => Data.scoreOfAllPlayers[match + team];
    public int Bags(int team) => (int)Data.extraDataOfAllPlayers![deal + team];
    public int Carried(int team) => (int)Data.extraDataOfAllPlayers![match + team];

    /// <summary>What a seat lost by a nil that took a trick, or 0.</summary>
    public int Penalty(int seat) => Data.scoreOfAllPlayers[seat];

    /// <summary>What a seat bid and won.</summary>
    public SeatResult Result(int seat)
    {
        int bid = Data.scoreOfAllPlayers.GetValueOrDefault(bids + seat);
        return new(Math.Max(0, bid), Data.scoreOfAllPlayers.GetValueOrDefault(tricks + seat), IsBlind: bid == blindNil);
    }

    /// <param name="seats">in seat order</param>
    /// <param name="before">the deal before this one</param>
    public static GameData Of(IReadOnlyList<SeatResult> seats, GameData? before)
    {
        var scores = new Dictionary<int, int>();
        var extra = new Dictionary<int, float>();
        for (int seat = 0; seat < seats.Count; seat++)
        {
            scores[seat] = Math.Min(0, seats[seat].NilPoints);
            scores[bids + seat] = seats[seat] is { IsNil: true, IsBlind: true } ? blindNil : seats[seat].Bid;
            scores[tricks + seat] = seats[seat].Won;
        }
        for (int team = 0; team < 2; team++)
        {
            var (score, bags) = SpadesRules.TeamScore(seats[team], seats[SpadesRules.PartnerOf(team)]);
            var (total, carried) = before is null ? (0, 0) : (new SpadesDealRecord(before).Total(team), new SpadesDealRecord(before).Carried(team));
            (total, carried) = SpadesRules.AddUp(total, carried, score, bags);
            (scores[deal + team], scores[match + team], extra[deal + team], extra[match + team]) = (score, total, bags, carried);
        }
        return new() { scoreOfAllPlayers = scores, extraDataOfAllPlayers = extra };
    }
}
