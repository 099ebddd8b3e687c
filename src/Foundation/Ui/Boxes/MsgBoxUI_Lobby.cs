/*
 * Shows one of two panels: a notice for guild members, or a field where others must type a
 * localized word before the first action runs. Initialize prepares the instruction and listens to
 * the input, Set fills in a request, and the click handlers run the stored action and then close
 * the window.
 */
using Ardo.Data;

namespace Ardo.Ui;

/// <summary>Asks the player to type a word before a character is deleted. Characters that are in a guild can't be deleted.</summary>
public sealed class MsgBoxUI_Lobby : UIBase2D, IUIParam<MsgBoxUI_Lobby.LobbyParam>
{
    const int TYPE_WORD = 57389, HIS_NAME = 57385, WRONG_WORD = 57451;

    public readonly record struct LobbyParam(bool IsGuildeMember, string UserName, Action? OnEvent1, Action? OnEvent2);

    public const int DELETE_LOCAL_KEY = 57390;

    public Node m_objGuild = null!, m_objInput = null!;
    public Label m_lbGuildName = null!, m_lbInputName = null!, m_lbInputOrder = null!;
    public InputField m_input = null!;
    public Button m_btnGuildClose = null!, m_btnInputOK = null!, m_btnInputCancel = null!;
    public Node? m_objInputDefault;

    Action? m_onClick1, m_onClick2;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MsgBoxLobby;

    public override void Initialize()
    {
        m_input.Changed.Add(OnChangeInput);
        // The word shown here and the one compared in OnClickInputOK come from the same key, so
        // they stay equal when the translation changes.
        m_lbInputOrder.Text = LocalizeText.Translation(TYPE_WORD, LocalizeText.Translation(DELETE_LOCAL_KEY));
        m_btnInputOK.isEnabled = false;
    }

    public override void Destroy()
    {
        m_input.Changed.Remove(OnChangeInput);
        m_onClick1 = m_onClick2 = null;
    }

    public void Set(LobbyParam param)
    {
        m_objGuild.Active = param.IsGuildeMember;
        m_objInput.Active = !param.IsGuildeMember;
        m_lbGuildName.Text = m_lbInputName.Text = LocalizeText.Translation(HIS_NAME, param.UserName);
        (m_onClick1, m_onClick2) = (param.OnEvent1, param.OnEvent2);
    }

    /// <summary>
    /// An enabled button doesn't mean that the word is right; OnClickInputOK checks that on the
    /// click.
    /// </summary>
    void OnChangeInput() => m_btnInputOK.isEnabled = m_input.Value != "";

    /// <summary>Hides the placeholder text when the player clicks the field.</summary>
    [Bound]
    public void OnClickClear() => m_objInputDefault?.Active = false;

    [Bound]
    public void OnClickInputOK()
    {
        if (m_onClick1 == null) return;
        // A wrong word only brings up a notice; the window stays open for another try.
        if (m_input.Value != LocalizeText.Translation(DELETE_LOCAL_KEY))
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WRONG_WORD));
            return;
        }
        m_onClick1();
        SelfClose();
    }

    [Bound]
    public void OnClickClose()
    {
        if (m_onClick2 == null) return;
        m_onClick2();
        SelfClose();
    }
}
