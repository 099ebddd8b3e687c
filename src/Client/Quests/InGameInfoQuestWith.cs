using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Quests;

/// <summary>Panel for an NPC whom the player escorts or protects in a quest: the NPC's health, and the direction to him while he is off screen.</summary>
public sealed class InGameInfoQuestWith : Component
{
    const float LOOK = 0.1f, LOW = 0.2f, MOURNS = 3;
    const int FALLEN = 21854;

    static readonly QuestCategory_e[] s_Company = [QuestCategory_e.With, QuestCategory_e.Guardian, QuestCategory_e.Protect];

    public Node m_objRoot = null!, m_objWarning = null!, m_objDown = null!;
    public Sprite m_objRotation = null!, m_sprImage = null!;
    public Label m_lbName = null!;
    public Bar m_progressTargetHp = null!;

    quest_data? m_row;

    /// <summary>The NPC; null while he isn't found.</summary>
    UnitController? m_friend;

    /// <summary>Game time until which the panel shows that the NPC is dead, though the quest has ended.</summary>
    float m_mourned;

    protected override void OnCreated()
    {
        m_objRoot.Active = false;
        Every(LOOK, Look);
    }

    void Look()
    {
        // The NPC's death may have ended the quest, so it is checked before the quest is looked up.
        if (m_friend.Live() is { } known && IsDown(known)) OnCompanionDied();
        // The NPC of a side quest exists only in the quest's own zone.
        int here = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        quest_data? row = DataManager.Instance.Access<Quest>().GetInfoIter().OfType<Quest.QuestElement>()
            .Where(held => held is { IsAbleQuest: true, MetaData: { } data } && s_Company.Contains(data.Objective_type1)
                && (held.QuestType == QuestType_e.Main || held.ZoneMetaId == here))
            .MaxBy(held => AutoPlayManager.Instance.IsAutoQuest(held.MetaId))?.MetaData;
        if (row is null && Clock.Time < m_mourned) return;
        if (row != m_row)
        {
            (m_row, m_friend, m_objRoot.Active) = (row, null, row is not null);
            QuestManager.Instance.SetNpcPosition(default);
            if (row is not null) Begin(row);
        }
        if (row is null) return;
        m_friend = Find(row.Objective_meta_id1) ?? m_friend.Live();
        if (row.Objective_type1 == QuestCategory_e.Protect) QuestManager.Instance.CreateProtectedNpcController(row.Objective_meta_id1);
        if (m_friend is { } friend) Show(friend);
        Point();
    }

    /// <summary>Shows the NPC with full health until he is found. He counts as dead if the unit that revives him is in the zone.</summary>
    void Begin(quest_data row)
    {
        unit_data? who = MetaTable.Instance.Get<unit_data>(row.Objective_meta_id1);
        m_lbName.Text = Label.Escape(who?.Meta_name ?? "");
        m_sprImage.SpriteName = row.Quest_with_faceimage is { Length: > 0 } face ? face : GameDataFunc.GetQuestCategoryHudIcon(row.Objective_type1);
        (m_progressTargetHp.Value, m_objWarning.Active, m_objDown.Active) = (1, false, false);
        if (row.Objective_type1 == QuestCategory_e.Protect && MetaTable.Instance.Get<spawner_data>(who?.Spawner_meta_child ?? 0) is { } reviver
            && UnitManager.Instance?.GetUnitByUnitMetaID(reviver.Unit_meta_id) is not null) OnCompanionDied();
    }

    void Show(UnitController friend)
    {
        m_lbName.Text = Label.Escape(friend.p_UnitData.Name);
        m_progressTargetHp.Value = friend.p_UnitData.HealthPercent;
        m_objWarning.Active = m_progressTargetHp.Value <= LOW;
        m_objDown.Active = false;
        QuestManager.Instance.SetNpcPosition(friend.p_Transform.Position);
    }

    /// <summary>Points an arrow at an NPC who is off screen. If he is too far away to be known to the client, his last position is used.</summary>
    void Point()
    {
        Vector3 place = QuestManager.Instance.GetNpcPosition();
        m_objRotation.Node.Active = place != default && (m_friend is null || !IsSeen(place));
        if (m_objRotation.Node.Active) m_objRotation.Node.LocalAngles = new(0, 0, (int)(QuestArrow.AngleTo(place) ?? 0));
    }

    void OnCompanionDied()
    {
        m_mourned = Clock.Time + MOURNS;
        (m_friend, m_progressTargetHp.Value, m_objWarning.Active, m_objDown.Active) = (null, 0, false, true);
        if (m_row is { Objective_type1: QuestCategory_e.Protect, Fail_alert: false })
            InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Warning, Notice1 = LocalizeText.Translation(FALLEN) });
    }

    /// <summary>
    /// Returns a living unit of this type: the player's own, since other players may escort or guard an NPC of the same type, or else the nearest one.
    /// </summary>
    static UnitController? Find(int unit) => UnitManager.Instance is not { PC: { } pc } living ? null : living.Units
        .Where(other => other.p_UnitData.UnitMetaData.Meta_id == unit && !IsDown(other))
        .MinBy(other => other is BattleNPCController { IsOwn: true } ? -1 : Vector3.DistanceSquared(other.p_Transform.Position, pc.p_Transform.Position));

    static bool IsDown(UnitController unit) => unit.p_UnitState.IsDead() || unit.p_UnitData.HealthPercent <= 0;

    static bool IsSeen(Vector3 place) => CameraHandler.Instance?.MainCamera?.ToViewport(place + Vector3.UnitY) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
}
