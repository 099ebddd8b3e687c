using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using quest_meta;

namespace Ardo.Quests;

// What only the player can answer: whether he wants to.
public sealed partial class QuestManager
{
    const int COMES_AGAIN = 21731, OUTGROWN = 21873;

    /// <summary>The part of the story that he doesn't want to begin for now, and how strong he was then.</summary>
    (int Quest, int Power) m_refused;

    static int Power => DataManager.Instance.Player?[Wire.SyncVar.PC_COMBAT_POWER] ?? 0;

    /// <summary>Asks whether a part of the story shall begin now, unless a reward is being looked at.</summary>
    public static void OpenQuestRunAsk(quest_data row)
    {
        if (UIManager.Instance is not { } ui || ui.IsOpenUI(eUI_TYPE.QuestRewardView)) return;
        ui.Open<MainQuestAskUI, MainQuestAskUI.MainQuestAskParam>(eUI_TYPE.QuestMainAsk, new(row));
        AutoPlayManager.Instance.StopToListen();
    }

    /// <summary>He has said no, and isn't stronger since then. It holds as long as he is in this zone, or until he asks himself.</summary>
    public static bool IsRefused(int nQuestMetaId) => Instance.m_refused is var (quest, power) && quest == nQuestMetaId && quest != 0 && Power <= power;

    /// <summary>He doesn't want to begin this one for now; 0 when he may be asked about all.</summary>
    public void Refuse(int nQuestMetaId) => m_refused = (nQuestMetaId, Power);

    /// <summary>Asks whether an errand shall be left. Whoever has grown beyond it can't have it back.</summary>
    public static void AskToLeave(quest_data row, int nTitle) => MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(nTitle),
        LocalizeText.Translation(QuestHandler.IsPlayableLevel(row.Meta_id) ? COMES_AGAIN : OUTGROWN, row.Meta_name ?? ""), () =>
    {
        NetworkManager.Instance?.cq_quest_giveup(row.Meta_id);
        // Whoever follows his quests goes on with another one.
        if (AutoPlayManager.Instance.IsAutoQuest(row.Meta_id)) AutoPlayManager.Instance.StopToListen();
    }));
}
