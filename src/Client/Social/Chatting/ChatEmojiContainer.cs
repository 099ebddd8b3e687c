using Ardo.Data;
using Ardo.Ui;
using emoticon_meta;

namespace Ardo.Social;

/// <summary>The emoticons that can be sent. A tap on a locked one says how to get it.</summary>
public sealed class ChatEmojiContainer : Component
{
    const int FROM_FRIENDSHIP = 52605, NOT_YET = 23387, COMES_FROM = 23388;

    public RowPool<int> m_tabs = null!;

    /// <summary>The list for a group of small emoticons, and the list for a group of large ones.</summary>
    public RowPool<SocialElement> m_list = null!, m_listBig = null!;

    Action<int>? m_onSend;

    public void Initialize(Action<int> onSend)
    {
        m_onSend = onSend;
        m_tabs.Chosen.Add(group =>
        {
            Show(group);
            (m_list.Node.Active ? m_list : m_listBig).ScrollToStart();
        });
        Close();
    }

    public void Toggle()
    {
        Node.Active = !Node.Active;
        if (!Node.Active) return;
        m_tabs.Fill(Model.GetDicChatEmoticonInfo.Keys);
        if (m_tabs.HasChosen) Show(m_tabs.ChosenData);
        else m_tabs.Choose(_ => true);
    }

    static Data.Social Model => DataManager.Instance.Access<Data.Social>();

    void Show(int group)
    {
        List<SocialElement> emoticons = Model.GetChatEmoticonList(group) ?? [];
        bool big = emoticons is [{ Meta.Size: EmoticonSize_e.Big }, ..];
        (m_list.Node.Active, m_listBig.Node.Active) = (!big, big);
        (big ? m_listBig : m_list).Fill(emoticons);
    }

    /// <summary>Closes the panel. Returns whether it was open.</summary>
    public bool Close()
    {
        bool wasOpen = Node.Active;
        Node.Active = false;
        return wasOpen;
    }

    internal void Send(SocialElement element)
    {
        if (element.IsUnLock) m_onSend?.Invoke(element.MetaId);
        else InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback02, Notice1 = LocalizeText.Translation(NOT_YET, element.Meta.Meta_name), UsingBBCode = true,
            Notice2 = LocalizeText.Translation(COMES_FROM, element.Meta.Gain_type == GainType_e.Npclike ? LocalizeText.Translation(FROM_FRIENDSHIP) : ""),
        });
    }
}
