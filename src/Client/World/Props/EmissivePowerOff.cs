/*
 * Fades the glow linearly from its strength at the start to 0.
 */
namespace Ardo.World;

public sealed class EmissivePowerOff : EmissivePower
{
    protected override float At(float left, float first) => float.Lerp(0, first, left);
}
