using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using emoticon_meta;

namespace Ardo.Social;

/// <summary>A conversation in the list: the partner and the last line.</summary>
public sealed class ChatWhisperListSlot : Row<Chat.WhisperChat>
{
    /// <summary>Width of a large emoticon.</summary>
    const int BIG = 98;

    public Node m_objNew = null!;
    public Label m_lbLevel = null!, m_lbName = null!, m_lbMessage = null!, m_lbDate = null!;
    public Sprite m_spCharImage = null!, m_spEmoticon = null!;

    protected override object? Subject => Data;

    protected override void Show(Chat.WhisperChat whisper)
    {
        m_lbName.Text = Label.Escape(whisper.strTarget);
        m_lbLevel.Text = whisper.Level > 0 ? $"Lv.{whisper.Level}" : "";
        DateTime written = UiFormat.Local(whisper.lastUpdateTime);
        m_lbDate.Text = $"{UiFormat.Day(written)}, {UiFormat.HourToSecond(written)}";
        emoticon_data? picture = Emoticons.Read(whisper.strLastContent);
        m_spEmoticon.Active = picture is not null;
        m_spEmoticon.SpriteName = Chat.GetEmoticonSpriteName(picture);
        m_spEmoticon.Width = picture?.Size == EmoticonSize_e.Big ? BIG : m_spEmoticon.Height;
        m_lbMessage.Text = picture is null ? Label.Escape(LanguageFilter.Instance.filter(whisper.strLastContent, isNick: false)) : "";
        m_spCharImage.SpriteName = whisper.CharImage.Length > 0 ? whisper.CharImage : CharacterThumbnails.OfCharacter(whisper.CharMetaID);
        m_objNew.Active = whisper.isNewMessage;
    }

    [Bound]
    void OnClick() => Node.GetAbove<ChatWhisperList>()?.Select(Data);

    /// <summary>Deletes the conversation, also from the saved history.</summary>
    [Bound]
    void RemoveWhisperSlot()
    {
        DataManager.Instance.Access<Chat>().RemoveWhisperChat(Data);
        ChatHistory.DeleteWhisperChattingList();
        ChatHistory.SaveChattingList();
        // If this was the only unread whisper, the badge of the chat window has to be hidden.
        Node.GetAbove<ChatUI>()?.Refresh();
    }
}
