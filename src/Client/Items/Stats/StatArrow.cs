using Ardo.Data;
using statdefine_meta;

namespace Ardo.Items;

/// <summary>Arrows and colours for increased and reduced stats.</summary>
public static class StatArrow
{
    /// <summary>
    /// Shows a difference as in "(12 ▲)": opening bracket with the number, arrow, and closing bracket, aligned to the right. Returns the total width.
    /// </summary>
    public static float SetCompareLabel(
        int nValue, int nCompareValue, Add_Sign_e eSign, Label labelCompareStart, Label labelCompareEnd, Sprite spriteArrow)
    {
        int change = nValue.CompareTo(nCompareValue);
        labelCompareStart.Text = change == 0 ? "(" : "(" + Stat.GetStatValueString(eSign, Math.Abs(nValue - nCompareValue));
        labelCompareStart.Active = true;
        labelCompareStart.Color = labelCompareEnd.Color = change switch
        {
            > 0 => ConfigData.UIColor.STAT_UP_COLOR,
            < 0 => ConfigData.UIColor.STAT_DOWN_COLOR,
            _ => ConfigData.UIColor.STAT_NONE_COLOR,
        };
        spriteArrow.SpriteName = GetArrowSpriteName(change);
        float end = labelCompareEnd.TextSize.X, arrow = spriteArrow.Width;
        MoveTo(spriteArrow.Node, -end);
        MoveTo(labelCompareStart.Node, -(end + arrow));
        return end + arrow + labelCompareStart.TextSize.X;
    }

    /// <summary>Returns the arrow for an increase, a decrease or no change, depending on the value's sign.</summary>
    public static string GetArrowSpriteName(int levelVar) => levelVar switch
    {
        < 0 => ConfigData.STAT_DOWN_ARROW_SPRITE_NAME,
        > 0 => ConfigData.STAT_UP_ARROW_SPRITE_NAME,
        _ => ConfigData.STAT_NONE_ARROW_SPRITE_NAME,
    };

    public static Color GetArrowStateColor(int levelVar) => levelVar switch
    {
        < 0 => new(245 / 255f, 18 / 255f, 18 / 255f),
        > 0 => new(157 / 255f, 230 / 255f, 96 / 255f),
        _ => new(166 / 255f, 148 / 255f, 104 / 255f),
    };

    /// <summary>Returns the colour as a label tag; with <paramref name="bPlus"/>, an increase also gets a plus sign.</summary>
    public static string GetArrowStateColorTag(int var, bool bPlus) => var switch
    {
        < 0 => ConfigData.UIColor.COLOR_POWER_DOWN,
        > 0 => bPlus ? ConfigData.UIColor.COLOR_POWER_UP + "+" : ConfigData.UIColor.COLOR_POWER_UP,
        _ => "[A69468]",
    };

    static void MoveTo(Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };
}
