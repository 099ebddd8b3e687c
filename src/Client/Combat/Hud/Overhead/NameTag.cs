using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>A unit's name in the world, in the colour of the unit's type.</summary>
public sealed class NameTag : Component
{
    const string NPC_COLORCODE = "ffbd1e", MONSTER_COLORCODE = "49d416";

    public Label m_Text = null!;

    /// <summary>Scales an object so that it has the given share of a target's width.</summary>
    public static void ResizeObject(Node obj, Vector3 vTarget, Vector3 vSize, Vector3 vExpend) =>
        obj.LocalScale = new(vTarget.X * vExpend.X / vSize.X, 1, 1);

    public void SetName(string strName, UnitType_e eType)
    {
        m_Text.Text = Label.Escape(strName);
        if (Color.TryParse(eType == UnitType_e.Npc ? NPC_COLORCODE : MONSTER_COLORCODE, out Color color)) SetColor(color);
    }

    public void SetColor(Color color) => m_Text.Color = color;

    protected override void LateStep()
    {
        if (CameraHandler.Instance?.MainCamera is { } camera) Node.Rotation = SpaceMath.Look(Node.Position - camera.Node.Position);
    }
}
