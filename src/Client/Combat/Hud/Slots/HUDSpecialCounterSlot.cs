using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot for the counter-attack while the character is being hit.</summary>
public sealed class HUDSpecialCounterSlot : HUDCounterSlot
{
    protected override SkillType_e Type => SkillType_e.SpecialCounter;

    protected override void Answer(InputManager input) => input.InputSpecialCounter();
}
