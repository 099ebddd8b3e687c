using Ardo.Combat;
using Ardo.World;
using ardo_define;

namespace Ardo.Quests;

/// <summary>Hangs in the beacon of light and shows what is wanted there: to go, to guard somebody, or to take him along.</summary>
public sealed class QuestDestinationMark : Component
{
    const float ABOVE = 2.6f;

    public Node m_pBillboard = null!;
    public Sprite m_pRenderer = null!;

    public void SetIcon(QuestCategory_e category)
    {
        // Whoever is to hunt somewhere has to go there first.
        m_pRenderer.SpriteName = GameDataFunc.GetQuestCategoryHudIcon(category == QuestCategory_e.MoveAndHunt ? QuestCategory_e.Move : category);
        m_pBillboard.Active = m_pRenderer.SpriteName.Length > 0;
    }

    /// <summary>It is hidden with the names over heads.</summary>
    protected override void OnCreated() => Node.SetLayer("ScreenUI");

    protected override void LateStep()
    {
        if (CameraHandler.Instance?.MainCamera is { } camera) WorldWidget.Place(m_pBillboard, Node.Position + (Vector3.UnitY * ABOVE), camera);
    }
}
