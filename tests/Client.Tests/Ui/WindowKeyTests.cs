using Ardo.Account;
using Ardo.Assets;

namespace Ardo.Ui;

/// <summary>Windows operated by the keyboard alone.</summary>
public sealed class WindowKeyTests() : GameHost(patched: true)
{
    readonly List<string> m_heard = [];

    void Ask() => PatchMsgBoxUI.Show("Leave?", "", () => m_heard.Add("yes"), () => m_heard.Add("no"));

    [Fact]
    public void EnterPressesTheMainButtonAndTabReachesTheOthers()
    {
        Ask();
        Pass(0.5f);
        Press("Enter");
        Step();
        Assert.Equal(["yes"], m_heard);
        Ask();
        Pass(0.5f);
        Press("Tab");
        Bounds frame = UIManager.Instance!.m_keyFrame!.In(UIManager.Instance.Node),
            button = UIManager.Instance.Get<PatchMsgBoxUI>(eUI_TYPE.MsgBox_Patch)!.m_CancelButton.In(UIManager.Instance.Node);
        Assert.True(frame.Contains(button.Min) && frame.Contains(button.Max));
        Press("Enter");
        Step();
        Assert.Equal(["yes", "no"], m_heard);
        Step();
        Assert.False(UIManager.Instance.m_keyFrame!.Active);
    }

    [Fact]
    public void AControllerPressesTheMainButtonAndReachesTheOthers()
    {
        Ask();
        Pass(0.6f);
        Press(Command.Attack);
        Step();
        Assert.Equal(["yes"], m_heard);
        Ask();
        Pass(0.6f);
        Press(Command.FirstRoleSkill);
        Press(Command.Attack);
        Step();
        Assert.Equal(["yes", "no"], m_heard);
    }

    /// <summary>A player who fights when a question appears goes on pressing the attack button. He answers only after a pause.</summary>
    [Fact]
    public void BlowsOfAFightAnswerNothing()
    {
        for (int i = 0; i < 6; i++)
        {
            if (i == 2) Ask();
            Press(Command.Attack);
            Pass(0.3f);
        }
        Assert.Empty(m_heard);
        Pass(0.3f);
        Press(Command.Attack);
        Step();
        Assert.Equal(["yes"], m_heard);
    }

    /// <summary>The frame marks what Enter would press: nothing in a hidden window, and nothing that another window covers.</summary>
    [Fact]
    public void TabFramesOnlyWhatAClickCouldReach()
    {
        UIManager ui = UIManager.Instance!;
        Ask();
        MsgBoxUI.Show("", "Really?");
        ui.Hide(eUI_TYPE.MsgBox, true);
        Pass(0.5f);
        Press("Tab");
        Assert.InRange(Vector2.Distance(Place(ui.Get<PatchMsgBoxUI>(eUI_TYPE.MsgBox_Patch)!.m_CancelButton), Place(ui.m_keyFrame!)), 0, 1);
        ui.Hide(eUI_TYPE.MsgBox, false);
        Step();
        Assert.False(ui.m_keyFrame!.Active);
    }

    [Fact]
    public void NoKeyPassesTheWaitImage()
    {
        Ask();
        Pass(0.5f);
        UIManager.Instance!.showWaitImage(UIManager.eLoadingType.UI);
        Press("Enter");
        Step();
        Assert.Empty(m_heard);
    }

    [Fact]
    public void TabLeadsFromTheNameToThePasswordAndBack()
    {
        // The template is loaded directly: opened by the UIManager, the login window would search for a server.
        Node window = RuntimeObjectManager.Instance!.Instantiate<Node>(UIManager.Instance!.GetPath(eUI_TYPE.Login)!, usePatch: true)!;
        window.SetParent(UIManager.Instance.UIRepository2D.Node, keepWorld: false);
        LoginUI login = window.Get<LoginUI>()!;
        login.m_BtnTabToStart.Active = false;
        login.m_BtnLogin.Clicked.Add(() => m_heard.Add($"{login.m_InputID.Value} {login.m_InputPassword.Value}"));
        Pass(1);
        Tap(login.m_InputID);
        Type("ana");
        Press("Tab");
        Step();
        Type("secret");
        Assert.Equal(("ana", "secret"), (login.m_InputID.Value, login.m_InputPassword.Value));
        Press("LeftShift", "Tab");
        Step();
        // Tab selects the text of the field, so typing replaces it.
        Type("anna");
        Press("Enter");
        Step();
        Assert.Equal(["anna secret"], m_heard);
    }

    /// <summary>A player who types the confirmation word and then clicks "Cancel" keeps the character.</summary>
    [Fact]
    public void OnlyEnterOrTheButtonAnswersAQuestionForAWord()
    {
        MsgBoxUI_Lobby box = UIManager.Instance!.Open<MsgBoxUI_Lobby, MsgBoxUI_Lobby.LobbyParam>(
            eUI_TYPE.MsgBoxLobby, new(false, "Rowan", () => m_heard.Add("delete"), () => m_heard.Add("keep")))!;
        Pass(0.5f);
        box.m_input.Selected = true;
        Type(Data.LocalizeText.Translation(MsgBoxUI_Lobby.DELETE_LOCAL_KEY));
        Tap(box.m_btnInputCancel);
        Assert.Equal(["keep"], m_heard);
    }
}
