using Ardo.Ui;

namespace Ardo.Auto;

/// <summary>
/// Shows the direction and distance of the goal while automatic play follows a quest. Hidden near the goal, and shown again when the character goes away.
/// </summary>
public sealed class UIAutoHud : UIBase2D
{
    public Node m_objRoot = null!, m_objDir = null!;
    public Label m_lbDistance = null!;

    /// <summary>Depth of this display, behind all other windows.</summary>
    const int DEPTH = -2;

    Vector2 m_vQuestPos;
    bool m_bUpdateNavi;

    public override eUI_TYPE GetUIType() => eUI_TYPE.AutoHud;

    public void Set(eAUTO_TYPE eAutoType, Vector3 vLocation) =>
        (m_vQuestPos, m_bUpdateNavi, m_objRoot.Active) = (new(vLocation.X, vLocation.Z), eAutoType == eAUTO_TYPE.Quest, eAutoType == eAUTO_TYPE.Quest);

    protected override void Update()
    {
        if (GetDepth() != DEPTH) ChangeDepth(DEPTH);
        if (!AutoPlayManager.Instance.IsAuto) SelfClose();
        else if (m_bUpdateNavi && m_vQuestPos != default) InGameInfoAutoDir.Show(m_vQuestPos, m_objRoot, m_objDir, m_lbDistance);
    }
}
