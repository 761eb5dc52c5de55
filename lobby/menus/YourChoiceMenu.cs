namespace ZoloLobbyV2;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's own seven places, with a mode in which games can be taken out.</summary>
public sealed class YourChoiceMenu : GameMenu
{
    readonly SeeAllButton edit = new();
    readonly Image hand = Texts.Sign("hand-pointing", 64, Palette.Gold);

    public YourChoiceMenu() : base(MenuType.YOUR_CHOICE, "Your choice", 170)
    {
        Add(edit).Clicked = EditChoiceUpdate;
        edit.Text = "Edit";
        edit.Active = false;
        Add(hand).TakesInput = false;
        hand.Active = false;
    }

    public override void Arrange(Page page)
    {
        base.Arrange(page);
        if (edit is null) return;
        edit.Position = new(page.Size.X - page.Margin - edit.Width / 2, 22);
        hand.Position = new(page.Margin + 100, HeadHeight + 130);
    }

    public void EditChoiceUpdate()
    {
        if (LobbyController.Instance is { EditYourChoiceActive: true }) EditChoiceDeactive();
        else EditChoiceActive();
    }

    public void EditChoiceActive() => Edit(true);
    public void EditChoiceDeactive() => Edit(false);

    void Edit(bool active)
    {
        edit.Text = active ? "Done" : "Edit";
        if (LobbyController.Instance is { } lobby) lobby.EditYourChoiceActive = active;
        foreach (var button in GameButtontList) (button as YourChoiceButton)?.RemoveChoiceSetActive(active);
    }

    public void EditButtonActiveUpdate(int buttonCounter) => edit.Active = buttonCounter > 0;

    /// <summary>A hand points at the first free place until it is used.</summary>
    public void HandSetActive(bool isActive)
    {
        hand.Active = isActive;
        hand.StopMotion();
        if (isActive) hand.ScaleTo(1.2f, 1).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
    }
}

/// <summary>A sheet of all games that slides up to fill a place.</summary>
public sealed class SelectChoiceMenu : Node
{
    readonly Node sheet = new DialogFrame();
    readonly Grid grid = new(3, new Vector2(GameButton.TileWidth, GameButton.TileHeight), 20);
    readonly ScrollView scroll;
    readonly Label title = Texts.Title("Choose a game", 40);
    readonly RoundButton close;

    public SelectChoiceMenu() : base("Picker")
    {
        this.FillWindow();
        Add(new Dim()).Tapped = _ => Hide();
        Add(sheet);
        sheet.Add(title);
        close = sheet.Add(new RoundButton("close", Hide, 60, name: "Close picker"));
        grid.Pivot = Vector2.Zero;
        scroll = sheet.Add(new ScrollView(grid));
        Active = false;
    }

    public List<SelectChoiceGameButton> Buttons { get; } = [];

    public void AddGameButton(SelectChoiceGameButton button)
    {
        Buttons.Add(button);
        grid.Add(button);
    }

    public void Show(IReadOnlyCollection<string?> alreadySelectedGameIdList)
    {
        foreach (var button in Buttons) button.AlreadySelected(alreadySelectedGameIdList.Contains(button.Id));
        Show();
    }

    public void Arrange(Page page)
    {
        grid.Columns = page.Columns;
        sheet.StopMotion();
        float edge = Math.Clamp(page.Margin - DialogFrame.Border - 10, 2, 20);   // between the paper's side and the tiles
        sheet.Size = new(page.Room + 2 * (DialogFrame.Border + edge), page.Size.Y - 60);
        sheet.Position = page.Size / 2;
        title.Position = new(sheet.Width / 2, 46);
        close.Position = new(sheet.Width - 48, 44);
        scroll.Pivot = Vector2.Zero;
        scroll.Position = new(DialogFrame.Border + edge, DialogFrame.Band + 16);
        scroll.Size = new(page.Room, sheet.Height - DialogFrame.Band - 62);
    }

    public void Show()
    {
        Active = true;
        sheet.StopMotion();
        sheet.Position = new(Width / 2, Height * 1.5f);
        sheet.MoveY(Height / 2, 0.45).Ease(Ease.OutBack);
    }

    public void Hide()
    {
        sheet.StopMotion();
        sheet.MoveY(Height * 1.5f, 0.3).Ease(Ease.InQuad).Then(() => Active = false);
    }
}
