using Ardo.Data;
using Ardo.World;
using ardo_define;

namespace Ardo.Quests;

/// <summary>Who comes along, or is guarded: whether he is well, and where he is while nobody sees him.</summary>
public sealed class InGameInfoQuestWith : Component
{
    const float LOOK = 0.2f, LOW = 0.2f, NEAR = 12;

    static readonly QuestCategory_e[] s_Company = [QuestCategory_e.With, QuestCategory_e.Guardian, QuestCategory_e.Protect];

    public Node m_objRoot = null!, m_objWarning = null!;
    public Sprite m_objRotation = null!, m_sprImage = null!;
    public Label m_lbName = null!;
    public Bar m_progressTargetHp = null!;

    protected override void OnCreated()
    {
        m_objRoot.Active = false;
        Every(LOOK, Look);
    }

    void Look()
    {
        Quest.QuestElement? quest = DataManager.Instance.Access<Quest>().GetInfoIter().OfType<Quest.QuestElement>()
            .FirstOrDefault(held => held is { IsAbleQuest: true, MetaData: { } row } && s_Company.Contains(row.Objective_type1));
        UnitController? friend = quest?.MetaData is { } data ? UnitManager.Instance?.GetUnitByUnitMetaID(data.Objective_meta_id1) : null;
        m_objRoot.Active = friend is not null;
        if (friend is null) return;
        m_lbName.Text = Label.Escape(friend.p_UnitData.UnitName);
        m_sprImage.SpriteName = GameDataFunc.GetQuestCategoryHudIcon(quest!.MetaData!.Objective_type1);
        m_progressTargetHp.Value = friend.p_UnitData.HealthPercent;
        m_objWarning.Active = m_progressTargetHp.Value <= LOW;
        Vector3 place = friend.p_Transform.Position;
        m_objRotation.Node.Active = QuestArrow.DistanceTo(place) > NEAR;
        if (m_objRotation.Node.Active) m_objRotation.Node.LocalAngles = new(0, 0, (int)(QuestArrow.AngleTo(place) ?? 0));
    }
}
