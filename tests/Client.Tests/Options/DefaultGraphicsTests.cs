/*
 * Checks that AutoGraphicsLevel.Initialize turns on the alpha blending of world props with and
 * without a graphics card, and that it leaves a stored choice alone.
 */
using Ardo.Data;

namespace Ardo.Options;

public class DefaultGraphicsTests : GameHost
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TreesNeverHideTheCharacterOnAComputer(bool hasGraphicsCard)
    {
        AutoGraphicsLevel.Initialize(hasGraphicsCard);
        Assert.True(Sees());
        Preferences.Set(SystemOption.GRAPHICS_KEY, "0");
        AutoGraphicsLevel.Initialize(hasGraphicsCard);
        Assert.False(Sees(), "the player chose otherwise");

        static bool Sees()
        {
            // The new SystemOption hands the stored settings to the shared GraphicsQualityOption,
            // which is asked next.
            new SystemOption().Initialize();
            return GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.WORLD_PROP_ALPHA_BLEND_ENABLE);
        }
    }
}
