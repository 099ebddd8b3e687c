using Ardo.Data;
using Ardo.World;
using item_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Changes to the other weapon, which needs one.</summary>
public sealed class HUDSwapSlot : HUDCoolTimeSlot
{
    const string SWAP_EFFECT = "bundle/effect/prefabs/ui/fx_ui_slot_swap_3";

    static bool HasSecondWeapon => DataManager.Instance.Access<Equip>().GetWeapon((int)EquipSlot_e.Weapon2) != 0;

    public override void Initialize()
    {
        base.Initialize();
        SetSwap(false);
    }

    public void SetSwap(bool bChangeSwap)
    {
        SetLock(false, 0);
        Show(HasSecondWeapon ? GetSkillMeta() : null, bChangeSwap ? SWAP_EFFECT : null);
    }

    public override void SetEnable(bool bEnable) => base.SetEnable(bEnable && HasSecondWeapon);

    public override void OnPressButton(bool bPress)
    {
        if (bPress) InputManager.Instance?.InputSwap();
    }

    protected override bool GetUpdateBuffState() => UnitManager.Instance?.PC?.p_UnitState.IsSkillChangePossible(null) == true;

    protected override skill_data? GetSkillMeta() => SkillManager.Instance.GetExtraSkill(SkillType_e.Swap);
}
