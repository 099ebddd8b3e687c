using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using quest_meta;

namespace Ardo.Quests;

// Asks the player whether to start or give up a quest.
public sealed partial class QuestManager
{
    const int COMES_AGAIN = 21731;
    internal const int OUTGROWN = 21873;

    /// <summary>The main quest that the player has declined, and his combat power at that time.</summary>
    (int Quest, int Power) m_refused;

    static int Power => DataManager.Instance.Player?[Wire.SyncVar.PC_COMBAT_POWER] ?? 0;

    /// <summary>Asks whether to start a main quest, unless the player is looking at a reward.</summary>
    public static void OpenQuestRunAsk(quest_data row)
    {
        if (UIManager.Instance is not { } ui || ui.IsOpenUI(eUI_TYPE.QuestRewardView)) return;
        ui.Open<MainQuestAskUI, MainQuestAskUI.MainQuestAskParam>(eUI_TYPE.QuestMainAsk, new(row));
        AutoPlayManager.Instance.StopToListen();
    }

    /// <summary>Whether the player has declined this quest and hasn't gained combat power since. Forgotten when he enters another zone.</summary>
    public static bool IsRefused(int nQuestMetaId) => Instance.m_refused is var (quest, power) && quest == nQuestMetaId && quest != 0 && Power <= power;

    /// <summary>Remembers that the player has declined a quest; 0 forgets it.</summary>
    public void Refuse(int nQuestMetaId) => m_refused = (nQuestMetaId, Power);

    /// <summary>Asks whether to give up a quest, and warns the player if his level is too high to accept it again.</summary>
    public static void AskToLeave(quest_data row, int nTitle) => MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(nTitle),
        LocalizeText.Translation(QuestHandler.IsPlayableLevel(row.Meta_id) ? COMES_AGAIN : OUTGROWN, row.Meta_name ?? ""), () =>
    {
        NetworkManager.Instance?.cq_quest_giveup(row.Meta_id);
        // If auto-play was following this quest, it chooses another quest.
        if (AutoPlayManager.Instance.IsAutoQuest(row.Meta_id)) AutoPlayManager.Instance.StopToListen();
    }));
}
