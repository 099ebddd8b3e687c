using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using questextension_meta;
using quest_meta;

namespace Ardo.Quests;

/// <summary>
/// Watches whether the player stays in the areas of his quests. A hunt at a place begins when the player arrives there, and is given up when he has been away
/// for too long. All other quests are cancelled by the server.
/// </summary>
public sealed class QuestAreaWatch : Component
{
    const int LEFT = 21863;
    const float LOOK = 0.1f;

    /// <summary>Whether the player still has to reach the place of a hunt.</summary>
    public static bool IsOnItsWay(Quest.QuestElement quest) => quest is { IsHunting: false, IsComplete: false } && PreyOf(quest.MetaData) != 0;

    protected override void OnCreated() => Every(LOOK, Look);

    static void Look()
    {
        foreach (Quest.QuestElement quest in GameBoardQuest.GetQuests())
            if (PreyOf(quest.MetaData) is not 0 and var prey) Hunt(quest, quest.MetaData!, prey);
            else if (quest.GuideCollect is [{ GuidePosition: var home }, ..] && QuestArrow.DistanceTo(home.AsVector3()) < home.W) quest.CancelTimer = 0;
    }

    static void Hunt(Quest.QuestElement quest, quest_data row, int prey)
    {
        double radius = MetaTable.Instance.Get<questextension_data>(row.Questextension_meta_id)!.Out_radius;
        bool isAway = radius > 0 && QuestArrow.DistanceTo(QuestManager.GetAutoQuestLocation(quest.MetaId).AsVector3()) > radius;
        if (!quest.IsHunting)
        {
            // If the player is far away, the units may have appeared for another player.
            if (isAway || UnitManager.Instance?.GetUnitByUnitMetaID(prey) is null) return;
            quest.IsHunting = true;
            QuestManager.Instance.DeAttachArrow();
            MessageSender.Instance.QuestGameBoardRefresh();
        }
        else if (!isAway || !quest.IsAbleQuest) quest.CancelTimer = 0;
        else if (quest.CancelTimer == 0) QuestProcessor.OnLeave(row);
        else if (TimeManager.ServerTicks >= quest.CancelTimer)
        {
            (quest.IsHunting, quest.CancelTimer) = (false, 0);
            NetworkManager.Instance?.cq_quest_giveup(quest.MetaId);
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LEFT, row.Meta_name ?? ""));
        }
    }

    /// <summary>Returns the unit that appears for a hunt at a place; 0 for other quests.</summary>
    static int PreyOf(quest_data? row) => row is { Objective_type1: QuestCategory_e.MoveAndHunt, Objective_string2.Length: > 0 }
        ? QuestAims.SpawnedFor(row.Meta_id).FirstOrDefault() : 0;
}
