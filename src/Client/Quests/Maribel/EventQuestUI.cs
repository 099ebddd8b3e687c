using Ardo.Net;
using Ardo.Ui;
using questInfo_meta;
using quest_meta;

namespace Ardo.Quests;

/// <summary>The window of the evenings, as Maribel herself opens it.</summary>
public class EventQuestUI : UIBase2D, IUIParam<EventQuestUI.eUIType>
{
    public MaribelQuestList m_evenings = null!;

    eUIType m_eType;

    public enum eUIType
    {
        /// <summary>Opened with Maribel herself.</summary>
        MainUI = 0,

        /// <summary>Opened anywhere else.</summary>
        Popup = 1,
    }

    /// <summary>A chain of evenings.</summary>
    /// <param name="questData">Its first quest.</param>
    /// <param name="infoData">What the journal says about that.</param>
    /// <param name="listLinked">All its quests in their order.</param>
    public readonly record struct QuestInfo(int Index, quest_data questData, quest_list? infoData, eUIType eParentType, IReadOnlyList<int> listLinked)
    {
        public int totalQuest => listLinked.Count;
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestEvent;

    public override void Initialize() => On<Message.QuestGameBoardRefresh>(OnRefresh);

    /// <summary>Something about the evenings has changed, in whichever window they are looked at.</summary>
    public static void Renew()
    {
        UIManager.Instance?.Refresh(eUI_TYPE.QuestEvent);
        UIManager.Instance?.Refresh(eUI_TYPE.QuestEventPopup);
    }

    public void Set(eUIType param)
    {
        m_eType = param;
        NetworkManager.Instance?.cq_maribel_quality_list();
        OnRefresh();
    }

    protected override void OnRefresh() => m_evenings.Show(m_eType);
}
