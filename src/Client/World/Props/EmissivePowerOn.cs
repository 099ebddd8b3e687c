/*
 * Raises the glow from 0 to FULL; with 0.25 left it is 1.5.
 */
namespace Ardo.World;

public sealed class EmissivePowerOn : EmissivePower
{
    const float FULL = 2;

    protected override void Begin() => Power = 0;

    protected override float At(float left, float first) => float.Lerp(FULL, 0, left);
}
