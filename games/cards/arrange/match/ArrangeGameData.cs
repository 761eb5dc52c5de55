namespace Zolo.Arrange;

using FENNIK_KIT;
using NineCardGame;
using Zolo.Engine;

/// <summary>What is saved of a match. A game derives it, if only for a name of its own.</summary>
public abstract class ArrangeGameData : MatchRecord
{
    /// <summary>Whether the player has made the hands of the deal in progress.</summary>
    public bool IsArranged { get; set; }
}

public abstract class ArrangeGameDataController<TData, TCard> : GameDataController where TData : ArrangeGameData, new() where TCard : NineCard
{
    public override IGameData PrepareData() => new TData();

    public override RecordCatalog Records() =>
        base.Records().Add<TData>(typeof(TData).FullName!, typeof(TData).Namespace!).Add<TCard>(typeof(TCard).FullName!, typeof(TData).Namespace!);
}
