using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Base of the slots for counter-attacks, which are visible only while the character can perform them.</summary>
public abstract class HUDCounterSlot : HUDCoolTimeSlot
{
    protected abstract SkillType_e Type { get; }

    public override void Initialize()
    {
        base.Initialize();
        UpdateIcon(true);
        setActive(false);
    }

    public override void OnPressButton(bool bPress)
    {
        if (bPress && InputManager.Instance is { } input) Answer(input);
    }

    protected abstract void Answer(InputManager input);

    protected override bool GetUpdateBuffState() =>
        UnitManager.Instance?.PC is { } pc && pc.canSkillShotFrame(true) && pc.CanAnswer(m_pMetaData);

    protected override skill_data? GetSkillMeta() => SkillManager.Instance.GetExtraSkill(Type);
}
