using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using questInfo_meta;
using quest_meta;

namespace Ardo.Quests;

/// <summary>The list of event quests that the NPC Maribel gives, opened by talking to her.</summary>
public class EventQuestUI : UIBase2D, IUIParam<EventQuestUI.eUIType>
{
    public MaribelQuestList m_evenings = null!;

    eUIType m_eType;

    public enum eUIType
    {
        /// <summary>Opened by talking to Maribel.</summary>
        MainUI = 0,

        /// <summary>Opened from elsewhere.</summary>
        Popup = 1,
    }

    /// <summary>A chain of event quests, which are done one after the other.</summary>
    /// <param name="questData">The chain's first quest.</param>
    /// <param name="infoData">The journal's texts for the first quest.</param>
    /// <param name="listLinked">All quests of the chain in their order.</param>
    public readonly record struct QuestInfo(int Index, quest_data questData, quest_list? infoData, eUIType eParentType, IReadOnlyList<int> listLinked)
    {
        public int totalQuest => listLinked.Count;
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestEvent;

    public override void Initialize() => On<Message.QuestGameBoardRefresh>(OnRefresh);

    /// <summary>Refreshes the list in both windows that can show it.</summary>
    public static void Renew()
    {
        UIManager.Instance?.Refresh(eUI_TYPE.QuestEvent);
        UIManager.Instance?.Refresh(eUI_TYPE.QuestEventPopup);
    }

    public void Set(eUIType param)
    {
        m_eType = param;
        if (DataManager.Instance.Access<Data.Quest>().MaribelPremiumOpen) NetworkManager.Instance?.cq_maribel_quality_list();
        OnRefresh();
    }

    protected override void OnRefresh() => m_evenings.Show(m_eType);
}
