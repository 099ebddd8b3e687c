using Ardo.World;

namespace Ardo.Seams;

/// <summary>Hands the commands of the buttons to the character until the input manager does it.</summary>
public static class Seam
{
    static PCController? Pc => UnitManager.Instance?.PC;

    extension(InputManager input)
    {
        public bool p_IsDashAttack => false;
        public void InputDodge() => Pc?.CommandDodge(Pc.p_Transform.Forward);
        public void InputSwap() => Pc?.CommandSwap();
        public void InputSpecialSkill() => Pc?.CommandSpecialSkill();
        public void InputSpecialCounter() => Pc?.CommandSpecialCounter();
        public void InputWakeUpAttack() => Pc?.CommandWakeUpAttack();
        public void InputAirCounterAttack() => Pc?.CommandAirCounterAttack();
    }
}
