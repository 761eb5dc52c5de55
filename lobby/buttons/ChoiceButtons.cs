namespace ZoloLobbyV2;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>A game in the picker; those that have a place already are marked and rest.</summary>
public sealed class SelectChoiceGameButton : GameButton
{
    readonly Node mark;

    public SelectChoiceGameButton()
    {
        ButtonType = GameButtonType.SELECT_CHOICE;
        mark = Add(Texts.Sign("check", 64, Palette.Leaf)).At(Width / 2, 84);
        mark.Active = false;
    }

    public void AlreadySelected(bool isSelected)
    {
        mark.Active = isSelected;
        TakesInput = !isSelected;
        Opacity = isSelected ? 0.55f : 1;
    }
}

/// <summary>A place for a game of the player's own choice: empty it invites, full it opens the game.</summary>
public sealed class YourChoiceButton : GameButton
{
    readonly RoundButton remove;
    readonly Image plus = Texts.Sign("plus", 72);

    public YourChoiceButton() : base(176, 170)
    {
        Add(plus);
        remove = Add(new RoundButton("close", RemoveChoiceGame, 52, Palette.Ruby, "Remove"));
        remove.Active = false;
        SetButtonType(GameButtonType.ADD_CHOICE);
    }

    protected override float Band => ButtonType == GameButtonType.ADD_CHOICE ? 0 : base.Band;

    public override void SetGame(Game game)
    {
        SetButtonType(GameButtonType.GAME_OPEN);
        base.SetGame(game);
    }

    public void SetButtonType(GameButtonType buttonType)
    {
        ButtonType = buttonType;
        bool free = buttonType == GameButtonType.ADD_CHOICE;
        plus.Active = free;
        subject.Active = name.Active = !free;
        if (free) Name = "Add a game";
        Resized();
    }

    protected override void Resized()
    {
        base.Resized();
        if (remove is null) return;
        plus.Position = new(Width / 2, (Height - GameTile.Lip) / 2);
        remove.Position = new(Width - 30, 30);
    }

    protected override void Draw(Painter painter)
    {
        if (ButtonType == GameButtonType.GAME_OPEN) { base.Draw(painter); return; }
        painter.Rect(0, 0, Width, Height - GameTile.Lip, Palette.Inset.Fade(0.5f), 28);
        painter.Frame(2, 2, Width - 4, Height - GameTile.Lip - 4, Palette.Rose.Fade(0.5f), 3, 26);
    }

    /// <summary>While the section is edited a chosen game can be taken out, but not opened.</summary>
    public void RemoveChoiceSetActive(bool isActive)
    {
        if (ButtonType != GameButtonType.GAME_OPEN) return;
        remove.Active = isActive;
        subject.ScaleTo(isActive ? 0.9f : 1, isActive ? 0.3 : 0.1);
        Clicked = isActive ? null : () => OnGameButtonClicked?.Invoke(this);
    }

    public void RemoveChoiceGame()
    {
        LobbyController.Instance?.RemoveChoiceGame(Id);
        RemoveChoiceSetActive(false);
        SetButtonType(GameButtonType.ADD_CHOICE);
    }
}
