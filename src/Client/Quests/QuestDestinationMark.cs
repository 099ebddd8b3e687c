using Ardo.Combat;
using Ardo.World;
using ardo_define;

namespace Ardo.Quests;

/// <summary>The icon in the light beam at a quest's destination. It shows the kind of objective: to go there, to protect an NPC or to escort one.</summary>
public sealed class QuestDestinationMark : Component
{
    const float ABOVE = 2.6f;

    /// <summary>Least distance from the icon's centre to the top of the screen, in UI units. Above it, the prologue shows what is said.</summary>
    const float EDGE = 144;

    public Node m_pBillboard = null!;
    public Sprite m_pRenderer = null!;

    public void SetIcon(QuestCategory_e category)
    {
        // Before the hunt begins, the player has to reach the place, so the icon for movement is shown.
        m_pRenderer.SpriteName = GameDataFunc.GetQuestCategoryHudIcon(category == QuestCategory_e.MoveAndHunt ? QuestCategory_e.Move : category);
        m_pBillboard.Active = m_pRenderer.SpriteName.Length > 0;
    }

    /// <summary>Puts the icon on the layer of the names above units, so that it is hidden together with them.</summary>
    protected override void OnCreated() => Node.SetLayer("ScreenUI");

    /// <summary>Moves the icon with the camera. If the destination is up a hill, the icon stays on the screen.</summary>
    protected override void LateStep()
    {
        if (CameraHandler.Instance?.MainCamera is not { } camera) return;
        Vector3 place = Node.Position + (Vector3.UnitY * ABOVE);
        float fromTop = (1 - camera.ToViewport(place).Y) * Canvas.Height;
        WorldWidget.Place(m_pBillboard, place, camera, lift: Math.Min(0, fromTop - EDGE));
    }
}
