using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_chatting;

namespace Ardo.Social;

// What the player says.
public sealed partial class ChatUI
{
    const int TOO_SHORT = 2, STRANGE_LETTER = 3, FORBIDDEN_WORD = 4, NOT_SENT = 88642;
    const string HIDDEN = "**";

    public Node m_ChatEntry = null!;
    public InputField m_inputText = null!;
    public Button m_btnSendInput = null!, m_btnEmoticon = null!;

    /// <summary>After a word to everybody the next one takes a moment.</summary>
    bool Waits => m_eCategory is eCATEGORY.Server or eCATEGORY.Normal && !Model.IsServerChat();

    void InitializeEntry()
    {
        m_inputText.CharacterLimit = ardo_define.ardo_defineConstants.CHAT_STRING_MAX_COUNT;
        m_inputText.Submitted.Add(() =>
        {
            OnSendText();
            // Whoever has said something mostly goes on.
            Write();
        });
    }

    /// <summary>Later, so that the key or the click that led here doesn't end it at once.</summary>
    void Write() => App.Post(() => m_inputText.Selected = m_inputText.Node.ActiveInTree);

    void ShowEntry()
    {
        bool speaks = m_eCategory is not (eCATEGORY.Whole or eCATEGORY.Recruit)
            && (m_eCategory != eCATEGORY.Whisper || m_pSelectWhisperData is not null), waits = speaks && Waits;
        m_ChatEntry.Active = speaks;
        m_inputText.Active = !waits;
        m_btnSendInput.isEnabled = m_btnEmoticon.isEnabled = !waits;
        m_serverCoolTime.Show(waits);
    }

    [Bound]
    void OnSendText()
    {
        string text = m_inputText.Value;
        // Brackets would colour the lines of others.
        if (text.Length > 0) OnSendTextMessage(text.AsSpan().ContainsAny('[', ']') ? HIDDEN : text);
    }

    [Bound]
    void OnOpenEmoji() => m_emojiContainer.Toggle();

    void OnSendEmojiMessage(int nEmojiMessage)
    {
        DataManager.Instance.Access<Data.Social>().GetChatEmoticon(nEmojiMessage)?.IsNew = false;
        OnSendTextMessage(Emoticons.Write(nEmojiMessage));
        m_emojiContainer.Close();
    }

    /// <summary>"/name words" whispers to that one, but in a conversation everything is for the other. What can't be sent stays in the field.</summary>
    void OnSendTextMessage(string strText)
    {
        (string target, strText) = ChatPieces.Address(strText);
        strText = strText.Trim();
        int check = UtilStream.isVaildChat(strText, 1);
        if (check == STRANGE_LETTER) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_SENT));
        if (check is TOO_SHORT or STRANGE_LETTER) return;
        ReqChat(m_pSelectWhisperData?.strTarget ?? target, check == FORBIDDEN_WORD ? LanguageFilter.Instance.filter(strText, isNick: false) : strText);
        // Outside a conversation the next words go to the same one, too, and the player sees it.
        m_inputText.Value = m_pSelectWhisperData is null ? ChatPieces.To(target) : "";
    }

    void ReqChat(string strTarget, string strText)
    {
        ChattingType_e type = strTarget.Length > 0 ? ChattingType_e.Whisper : GetChattingType(m_eCategory);
        NetworkManager.Instance?.cq_chatting(strTarget, strText, type, ChatLanguage.Own, 0, 0, 0, 0);
        if (type is not (ChattingType_e.All or ChattingType_e.Normal)) return;
        Model.SetServerChatTime();
        ShowEntry();
    }
}
