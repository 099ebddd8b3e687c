using Ardo.Auto;
using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot that takes the place of the skills while the player rides: it dismounts with an attack, and ends automatic play.</summary>
public sealed class HUDVehicelsSkillSlot : ClickSlot
{
    public override void OnPressButton(bool bPress)
    {
        if (!bPress) return;
        InputManager.Instance?.InputVehicleSkill();
        if (AutoPlayManager.Instance.IsAuto) AutoPlayManager.Instance.StopAuto(bSave: false);
    }

    protected override void OnEnabled() => SetIcon(SkillManager.Instance.GetExtraSkill(SkillType_e.Ride)?.IconPath.Trim());
}
