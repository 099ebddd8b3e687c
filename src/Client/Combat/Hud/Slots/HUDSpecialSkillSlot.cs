using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot for the deck's special skill.</summary>
public sealed class HUDSpecialSkillSlot : HUDDeckSlot
{
    public override void Initialize()
    {
        base.Initialize();
        UpdateIcon(false);
        SetLock(false, 0);
    }

    public override void Set(iSlotData data)
    {
        if (data is SpecialSkillSlotData special) Show(GetSkillMeta(), special.bChangeSwap ? ConfigData.EFFECT_UI_SLOT_SWAP : null);
    }

    public override void OnPressButton(bool bPress)
    {
        if (bPress) InputManager.Instance?.InputSpecialSkill();
    }

    protected override skill_data? GetSkillMeta() => SkillManager.Instance.GetSpecialSkill();
}
