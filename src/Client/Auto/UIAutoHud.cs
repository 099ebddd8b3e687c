using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>
/// Shows the direction and distance of the goal while automatic play follows a quest. Hidden near the goal, and shown again when the character goes away.
/// </summary>
public sealed class UIAutoHud : UIBase2D
{
    const float SHOW_DISTANCE = 15;

    public Node m_objRoot = null!, m_objDir = null!;
    public Label m_lbDistance = null!;

    Vector2 m_vQuestPos;
    bool m_bUpdateNavi;

    public override eUI_TYPE GetUIType() => eUI_TYPE.AutoHud;

    public void Set(eAUTO_TYPE eAutoType, Vector3 vLocation) =>
        (m_vQuestPos, m_bUpdateNavi, m_objRoot.Active) = (new(vLocation.X, vLocation.Z), eAutoType == eAUTO_TYPE.Quest, eAutoType == eAUTO_TYPE.Quest);

    protected override void Update()
    {
        if (!AutoPlayManager.Instance.IsAuto) SelfClose();
        else if (m_bUpdateNavi && m_vQuestPos != default) UpdateNavi();
    }

    void UpdateNavi()
    {
        if (UnitManager.Instance?.PC is not { } pc || CameraHandler.Instance?.MainCamera is not { } camera) return;
        Vector3 here = pc.p_Transform.Position, view = here - camera.Node.Position;
        Vector2 way = m_vQuestPos - new Vector2(here.X, here.Z);
        m_objRoot.Active = way.Length() > SHOW_DISTANCE;
        m_objDir.LocalRotation = SpaceMath.Euler(0, 0, InGameInfoAutoDir.GetRoll(new(view.X, view.Z), way));
        m_lbDistance.Text = $"{(int)way.Length()}m";
    }
}
