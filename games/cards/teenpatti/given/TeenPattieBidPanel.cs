namespace TeenPattie;

/// <summary>The bid panel of the trick games, for a table that bids in numbers. The betting has its own: <see cref="TeenPattieBidSystem"/>.</summary>
public sealed class TeenPattieBidPanel : BidPanel;
