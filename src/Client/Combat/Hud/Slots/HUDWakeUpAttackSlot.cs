using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot for the attack while the character gets up after a knock-down.</summary>
public sealed class HUDWakeUpAttackSlot : HUDCounterSlot
{
    protected override SkillType_e Type => SkillType_e.WakeUp_Attack;

    protected override void Answer(InputManager input) => input.InputWakeUpAttack();
}
