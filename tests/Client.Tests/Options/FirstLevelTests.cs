/*
 * Checks that FirstLevel.Keep turns on the alpha blending of world props with and without a
 * graphics card, and that a stored choice outlasts a second call.
 */
using Ardo.Data;

namespace Ardo.Options;

public class FirstLevelTests : GameHost
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TreesNeverHideTheCharacterOnAComputer(bool hasGraphicsCard)
    {
        FirstLevel.Keep(hasGraphicsCard);
        Assert.True(Sees());
        Preferences.Set(SystemOption.GRAPHICS_KEY, "0");
        FirstLevel.Keep(hasGraphicsCard);
        Assert.False(Sees(), "the player chose otherwise");

        static bool Sees()
        {
            // Initialize must run first, because the question goes to the shared
            // GraphicsQualityOption.
            new SystemOption().Initialize();
            return GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.WORLD_PROP_ALPHA_BLEND_ENABLE);
        }
    }
}
