using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.World;
using ardo_define;
using item_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot that swaps to the other weapon. Empty while the player has no second weapon.</summary>
public sealed class HUDSwapSlot : HUDCoolTimeSlot
{
    const string SWAP_EFFECT = ConfigData.EFFECT_UI_SLOT_SWAP + "_3";

    static bool IsOpen => ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Swap);

    static bool HasSecondWeapon => DataManager.Instance.Access<Equip>().GetWeapon((int)EquipSlot_e.Weapon2) != 0;

    public override void Initialize()
    {
        base.Initialize();
        ContentsOpenManager.Instance.AddOpenEvent(DisplayUIType_e.Swap, OpenSwap);
        SetSwap(false);
    }

    public override void Release()
    {
        ContentsOpenManager.Instance.RemoveOpenEvent(DisplayUIType_e.Swap, OpenSwap);
        base.Release();
    }

    public void SetSwap(bool bChangeSwap)
    {
        SetLock(!IsOpen, 0);
        Show(IsOpen && HasSecondWeapon ? GetSkillMeta() : null, bChangeSwap ? SWAP_EFFECT : null);
    }

    public override void SetEnable(bool bEnable) => base.SetEnable(bEnable && IsOpen && HasSecondWeapon);

    public override void OnPressButton(bool bPress)
    {
        if (bPress && IsOpen) InputManager.Instance?.InputSwap();
    }

    protected override bool GetUpdateBuffState() => UnitManager.Instance?.PC?.p_UnitState.IsSkillChangePossible(null) == true;

    protected override skill_data? GetSkillMeta() => SkillManager.Instance.GetExtraSkill(SkillType_e.Swap);

    void OpenSwap() => SetSwap(false);
}
