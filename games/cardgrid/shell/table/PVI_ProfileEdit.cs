namespace PavrikImproved;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

public static class ProfileEditing
{
    public static void EditProfile(this PVI_Profile profile) => PVI_ProfileEdit.instance!.GetEditedProfile(profile.profilePics,
        profile.ClientPicIndex, profile.ClientName,
        (picture, name) => (profile.ClientPicIndex, profile.ClientName) = (picture, name));
}

/// <summary>Lets the player choose a name and a face.</summary>
public sealed class PVI_ProfileEdit : Component
{
    const float width = 820, height = 520, picWidth = 108, xSpacing = 14;

    readonly Node container = new("Faces");
    readonly TextField nameInputField =
        new("Your name", 30, 700) { MaxLength = 20, TextColour = Palette.Plum, HintColour = Palette.Mauve, CaretColour = Palette.Marigold.Lip };
    ScrollView row = null!;
    PanelMotion motion = null!;
    Action<int, string>? _onSubmitProfilInfo;

    public static PVI_ProfileEdit? instance => World.Published<PVI_ProfileEdit>();

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Publish();
        Node.Fill();
        Node.Add(new Dim());
        var panel = Node.Add(new DialogFrame()).Sized(width, height).Anchored(0.5f, 0.5f);
        panel.Add(Texts.Title("Profile", 40)).At(width / 2, 46);
        panel.Add(new RoundButton("close", OnClickCancel, 60, name: "Close profile")).At(width - 48, 44);
        panel.Add(new Inset { Depth = 0.1f, Radius = 22 }).Sized(460, 64).At(width / 2, 146);
        panel.Add(nameInputField.Named("Name field")).Sized(420, 60).At(width / 2, 146);
        row = panel.Add(new ScrollView(container, across: true)).Sized(width - 2 * DialogFrame.Border - 40, picWidth + 24).At(width / 2, 264);
        panel.Add(new PushButton("Save", Palette.Marigold, OnClickSubmit, null, 260)).At(width / 2, 410);
        motion = new PanelMotion(Node, panel) { Back = OnClickCancel };
        Node.Active = false;
    }

    public void GetEditedProfile(IReadOnlyList<Picture> profilePicList, int defaultProilePicIndex, string defaultName, Action<int, string> onEditingDone)
    {
        motion.Open(Scene.Root.IsWide ? 1 : 0.82f);
        RegenerateScrollView(profilePicList);
        SetDefaultName(defaultName);
        SetDefaultPic(defaultProilePicIndex);
        _onSubmitProfilInfo = onEditingDone;
    }

    public void RegenerateScrollView(IReadOnlyList<Picture> profilePicList)
    {
        foreach (var old in container.Children.ToArray())
        {
            old.Detach();
            old.Destroy();
        }
        container.Size = new((picWidth + xSpacing) * profilePicList.Count, picWidth + 24);
        for (int i = 0; i < profilePicList.Count; i++)
        {
            var face = container.Add(new FaceButton(profilePicList[i], picWidth)).At((picWidth + xSpacing) * (i + 0.5f), container.Height / 2);
            face.Clicked = () => OnClickPic(face);
        }
        row.Offset = 0;
    }

    void OnClickPic(FaceButton profilePic)
    {
        foreach (var face in container.Children.Cast<FaceButton>()) face.IsChosen = face == profilePic;
    }

    public void SetDefaultName(string name) => nameInputField.Text = name;

    public void SetDefaultPic(int picIndex)
    {
        if (container.Children.ElementAtOrDefault(picIndex) is not FaceButton face) return;
        OnClickPic(face);
        row.Offset = Math.Clamp(face.X - row.Width / 2, 0, row.Longest);
    }

    /// <summary>-1 while none is chosen.</summary>
    public int GetSelectedPicIndex() => container.Children.Cast<FaceButton>().ToList().FindIndex(static face => face.IsChosen);
    public string GetChoosedName() => nameInputField.Text;

    public void OnClickSubmit()
    {
        _onSubmitProfilInfo?.Invoke(GetSelectedPicIndex(), GetChoosedName());
        OnClickCancel();
    }

    public void OnClickCancel()
    {
        _onSubmitProfilInfo = null;
        motion.Close();
    }

    /// <summary>A face to choose; those that are not chosen lie in a light shade.</summary>
    sealed class FaceButton : Button
    {
        readonly Image ring, tick;
        readonly Image face;

        public FaceButton(Picture picture, float size) : base(picture.Name[(picture.Name.LastIndexOf('/') + 1)..])
        {
            Size = new(size, size);
            face = Add(new Image(picture)).Sized(size * 0.8f, size * 0.8f).At(Size / 2);
            (face.Clips, face.ClipRadius) = (true, size * 0.4f);
            ring = Add(new Image("table/seat/ring-brass")).Sized(size, size).At(Size / 2);
            tick = Add(new Image("table/seat/ring-sun")).Sized(size * 1.1f, size * 1.1f).At(Size / 2).Hidden();
        }

        public bool IsChosen
        {
            get;
            set
            {
                field = value;
                (tick.Active, ring.Active, face.Opacity) = (value, !value, value ? 1 : 0.72f);
                Scale = new(value ? 1.06f : 0.94f);
            }
        }
    }
}
