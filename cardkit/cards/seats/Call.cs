namespace FENNIK_KIT;

using Zolo.Engine;

/// <summary>The bidding of a game. Games without bids have none.</summary>
public abstract class Call : Component
{
    /// <summary>Asks the seats for their bids, in whatever order the game has, and calls back when all are made.</summary>
    /// <param name="gameCount">the deals of the match that are finished</param>
    public abstract void StartCallIteration(List<IPlayerCall?> callablePlayers, int gameCount, Action callIterationComplete);

    /// <summary>The deal was thrown away: ask nobody any more and forget who was to be called back.</summary>
    public virtual void Cancel() => StopSteps();
}

/// <summary>A seat that bids. Every seat of a game that can be resumed is one, since its bid is saved.</summary>
public interface IPlayerCall
{
    /// <summary>The seat's bid in this deal.</summary>
    int Call { get; set; }

    void BidCall(Action onCallComplete);
}

/// <summary>A seat that shows emojis: "Angry", "Cry", "Laugh", "Wink".</summary>
public interface IPlayerChat
{
    /// <summary>What it answers to another seat's emoji.</summary>
    string GetReaction(string initialMessage);

    void ShowChatMessageInUI(string messageToShow, Action callback);
}
