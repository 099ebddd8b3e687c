/*
 * Declares icon values and extension methods on Node with empty bodies, so that calls to them
 * compile and leave the node unchanged.
 */
namespace Ardo.DevTools;

/// <summary>Would mark nodes with icons in an editor. The game has no editor, so nothing happens.</summary>
public static class IconManager
{
    public enum LabelIcon
    {
        /// <summary>
        /// Starts at -1 so that the colours count from 0.
        /// </summary>
        None = -1,
        Gray,
        Blue,
        Teal,
        Green,
        Yellow,
        Orange,
        Red,
        Purple,
    }

    public enum Icon
    {
        None = -1,
        CircleGray,
        CircleBlue,
        CircleTeal,
        CircleGreen,
        CircleYellow,
        CircleOrange,
        CircleRed,
        CirclePurple,
        /// <summary>
        /// Diamonds repeat the circles' colour order 8 values higher: CircleBlue is 1, DiamondBlue
        /// 9. Keep both groups in step.
        /// </summary>
        DiamondGray,
        DiamondBlue,
        DiamondTeal,
        DiamondGreen,
        DiamondYellow,
        DiamondOrange,
        DiamondRed,
        DiamondPurple,
    }

    public static void SetIcon(this Node node, LabelIcon icon)
    {
    }

    public static void SetIcon(this Node node, Icon icon)
    {
    }

    public static void SetIcon(this Node node, Texture texture)
    {
    }

    public static void RemoveIcon(this Node node)
    {
    }
}
