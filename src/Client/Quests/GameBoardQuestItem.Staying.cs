using ardo_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using questextension_meta;
using spawner_meta;

namespace Ardo.Quests;

// Some quests end when the player goes away. While he is away, his last seconds are counted.
public sealed partial class GameBoardQuestItem
{
    const int GO_BACK = 21841;
    const float AWAY = 10;

    /// <summary>The seconds that are left to come back.</summary>
    public Node m_objCancel = null!;
    public Label m_lbCancelTimer = null!;

    /// <summary>Who is hunted where the quest leads, and how far from there the player may go; 0 for quests without that.</summary>
    int m_nMoveAndHuntUnitMetaId;
    float m_fOutRadius;

    /// <summary>The hunt has begun. And when the player has been away too long, in game time; 0 while he is there.</summary>
    bool m_bMoveAndHuntStart;
    float m_fLocalCancelTime;

    /// <summary>First one goes there, and only then it says who is hunted.</summary>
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
        if (IsOnItsWay && UnitManager.Instance?.GetUnitByUnitMetaID(m_nMoveAndHuntUnitMetaId) is not null)
        {
            m_bMoveAndHuntStart = true;
            QuestManager.Instance.DeAttachArrow();
            Show();
        }
        int left = Math.Max(ServerSeconds(quest), OwnSeconds(quest));
        m_objCancel.Active = left > 0;
        if (left > 0) m_lbCancelTimer.Text = left.ToString();
    }

    /// <summary>The server ends it then, unless the player is back before.</summary>
    static int ServerSeconds(Quest.QuestElement quest)
    {
        if (quest.CancelTimer < 1) return 0;
        Vector4 place = quest.GuideCollect is [{ GuidePosition: var home }, ..] ? home : default;
        int left = (int)((quest.CancelTimer - TimeManager.ServerTicks) / TimeSpan.TicksPerSecond) + 1;
        if (left > 0 && !(place != default && QuestArrow.DistanceTo(place.AsVector3()) < place.W)) return left;
        quest.CancelTimer = 0;
        return 0;
    }

    /// <summary>Whoever leaves a hunt gives it up.</summary>
    int OwnSeconds(Quest.QuestElement quest)
    {
        if (!m_bMoveAndHuntStart || m_fOutRadius <= 0 || !quest.IsAbleQuest
            || !(QuestArrow.DistanceTo(QuestManager.GetAutoQuestLocation(quest.MetaId).AsVector3()) > m_fOutRadius))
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
