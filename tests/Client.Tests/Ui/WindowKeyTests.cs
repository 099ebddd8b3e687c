using Ardo.Assets;

namespace Ardo.Ui;

/// <summary>Windows without a mouse.</summary>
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
        Press("Enter");
        Step();
        Assert.Equal(["yes", "no"], m_heard);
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

    /// <summary>Whoever types the word and then thinks better of it keeps the character.</summary>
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
