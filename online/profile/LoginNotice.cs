namespace NewProfileMenu;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Says at the foot of the lobby that a login runs; after a long wait also how to go on without it.</summary>
sealed class LoginNotice : Node
{
    public LoginNotice() : base("Login runs")
    {
        this.Sized(400, 72).Anchored(0.5f, 1).At(0, -64);
        Add(new Plate { Radius = 36 }.Fill());
        Add(Texts.Sign("hourglass", 36, Palette.Gold)).At(52, 36);
        Add(Texts.Body("Logging In...")).At(212, 36);
        BadConnection = Add(new Panel()).Sized(480, 190).At(200, -122);
        BadConnection.Add(Texts.BodyOnPaper("The connection is poor")).At(240, 48);
        BadConnection.Add(GuestButton).Sized(320, 76).At(240, 124);
        BadConnection.Active = false;
    }

    public Node BadConnection { get; }
    public PushButton GuestButton { get; } = PushButton.Secondary("Play as guest");
}
