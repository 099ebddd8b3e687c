using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot for the counter-attack while the character is thrown into the air.</summary>
public sealed class HUDAirCounterAttackSlot : HUDCounterSlot
{
    protected override SkillType_e Type => SkillType_e.AirealCounter;

    protected override void Answer(InputManager input) => input.InputAirCounterAttack();
}
