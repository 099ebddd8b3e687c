using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Shows a combo in a window of its own, which closes with the combo.</summary>
public sealed class ComboUI : UIBase2D, IUIParam<ComboUI.ComboParam>
{
    public InGameComboUI m_combo = null!;

    public readonly record struct ComboParam(int Combo, float RemainTime, float LifeTime, int m_breakBonus, int m_airBoneBonus);

    public override eUI_TYPE GetUIType() => eUI_TYPE.Combo;

    public override void Initialize() => Watch(() => m_combo.m_objComboGroup.Active, shown =>
    {
        if (!shown) SelfClose();
    }, skipFirst: true);

    public void Set(ComboParam param) => m_combo.Show(param);
}
