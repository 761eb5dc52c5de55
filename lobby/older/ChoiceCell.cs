namespace ZoloLobby;

using Zolo.Engine;
using Zolo.Look;
using ZoloLobbyV2;

/// <summary>A place for one of the player's favourites: empty it invites, full it shows the game.</summary>
public sealed class ChoiceCell : Node
{
    readonly YourChoiceButton placeholder = new();
    readonly RoundButton cross;

    public ChoiceCell(Action<ChoiceCell> choose, Action<ChoiceCell> remove)
    {
        placeholder.OnGameButtonClicked = _ => choose(this);
        Add(placeholder);
        cross = Add(new RoundButton("close", () => remove(this), 52, Palette.Ruby, "Remove")).Hidden();
    }

    public ZoloLobbyButton? Game { get; private set; }

    public void Place(ButtonPrefab prefab)
    {
        Take()?.Destroy();
        placeholder.Active = false;
        Game = Insert(1, new ZoloLobbyButton(prefab, Width, Height)).At(Size / 2);
    }

    /// <summary>Gives the game away and invites again.</summary>
    public ZoloLobbyButton? Take()
    {
        var game = Game;
        Game = null;
        cross.Active = false;
        placeholder.Active = true;
        return game;
    }

    public void Edit(bool active)
    {
        if (Game is null) return;
        cross.Active = active;
        Game.ScaleTo(active ? 0.88f : 1, 0.2);
    }

    protected override void Resized()
    {
        if (cross is null) return;
        placeholder.Size = Size;
        placeholder.Position = Size / 2;
        cross.Position = new(Width - 22, 22);
        if (Game is null) return;
        Game.Size = Size;
        Game.Position = Size / 2;
    }
}
