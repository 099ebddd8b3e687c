using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Strikes while thrown into the air.</summary>
public sealed class HUDAirCounterAttackSlot : HUDCounterSlot
{
    protected override SkillType_e Type => SkillType_e.AirealCounter;

    protected override void Answer(InputManager input) => input.InputAirCounterAttack();
}
