using ardo_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using questextension_meta;
using spawner_meta;

namespace Ardo.Quests;

// Some quests are cancelled when the player leaves their area. This part shows the seconds that are left to return.
public sealed partial class GameBoardQuestItem
{
    const int GO_BACK = 21841;
    const float AWAY = 10;

    /// <summary>The countdown that is shown while the player is outside the quest's area.</summary>
    public Node m_objCancel = null!;
    public Label m_lbCancelTimer = null!;

    /// <summary>The unit to hunt, and how far from the hunting place the player may go, in metres; 0 for quests without such a hunt.</summary>
    int m_nMoveAndHuntUnitMetaId;
    float m_fOutRadius;

    /// <summary>
    /// Whether the hunt has begun, and the game time at which it is given up because the player is too far away; 0 while the player is near enough.
    /// </summary>
    bool m_bMoveAndHuntStart;
    float m_fLocalCancelTime;

    /// <summary>Whether the player still has to reach the hunting place. Until then the entry doesn't say what to hunt.</summary>
    bool IsOnItsWay => m_nMoveAndHuntUnitMetaId != 0 && !m_bMoveAndHuntStart;

    void InitMoveAndHunt(quest_data? row)
    {
        (m_nMoveAndHuntUnitMetaId, m_fOutRadius, m_bMoveAndHuntStart, m_fLocalCancelTime) = (0, 0, false, 0);
        if (row is not { Objective_type1: QuestCategory_e.MoveAndHunt, Objective_string2.Length: > 0 }
            || MetaTable.Instance.Get<questextension_data>(row.Questextension_meta_id) is not { } place) return;
        m_nMoveAndHuntUnitMetaId = place.Spawn_patterns is [var first, ..] ? MetaTable.Instance.Get<spawner_data>(first.Spawner_id)?.Unit_meta_id ?? 0 : 0;
        m_fOutRadius = (float)place.Out_radius;
    }

    void UpdateStay(Quest.QuestElement quest)
    {
        // The hunt begins when its units appear and the player is near. If he is far away, they may have appeared for another player.
        if (IsOnItsWay && UnitManager.Instance?.GetUnitByUnitMetaID(m_nMoveAndHuntUnitMetaId) is not null && !IsAway(quest))
        {
            m_bMoveAndHuntStart = true;
            QuestManager.Instance.DeAttachArrow();
            Show();
        }
        int left = Math.Max(ServerSeconds(quest), OwnSeconds(quest));
        m_objCancel.Active = left > 0;
        if (left > 0) m_lbCancelTimer.Text = left.ToString();
    }

    /// <summary>Returns the seconds until the server cancels the quest; 0 if no countdown runs, or if the player is back in the quest's area.</summary>
    static int ServerSeconds(Quest.QuestElement quest)
    {
        if (quest.CancelTimer < 1) return 0;
        Vector4 place = quest.GuideCollect is [{ GuidePosition: var home }, ..] ? home : default;
        int left = (int)((quest.CancelTimer - TimeManager.ServerTicks) / TimeSpan.TicksPerSecond) + 1;
        if (left > 0 && !(place != default && QuestArrow.DistanceTo(place.AsVector3()) < place.W)) return left;
        quest.CancelTimer = 0;
        return 0;
    }

    /// <summary>Whether the player is outside the area of a hunt that must not be left.</summary>
    bool IsAway(Quest.QuestElement quest) =>
        m_fOutRadius > 0 && QuestArrow.DistanceTo(QuestManager.GetAutoQuestLocation(quest.MetaId).AsVector3()) > m_fOutRadius;

    /// <summary>Returns the seconds until the client gives up a hunt whose area the player has left; 0 while the player is in the area.</summary>
    int OwnSeconds(Quest.QuestElement quest)
    {
        if (!m_bMoveAndHuntStart || !quest.IsAbleQuest || !IsAway(quest))
        {
            m_fLocalCancelTime = 0;
            return 0;
        }
        if (m_fLocalCancelTime == 0)
        {
            m_fLocalCancelTime = Clock.Time + AWAY;
            InGameNoticeUI.ShowNotice(new()
            {
                NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game,
                Notice1 = LocalizeText.Translation(GO_BACK, quest.MetaData?.Meta_name ?? ""),
            });
        }
        float left = m_fLocalCancelTime - Clock.Time;
        if (left > 0) return (int)MathF.Ceiling(left);
        InitMoveAndHunt(null);
        NetworkManager.Instance?.cq_quest_giveup(quest.MetaId);
        return 0;
    }
}
