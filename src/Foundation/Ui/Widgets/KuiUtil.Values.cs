using Ardo.Data;

namespace Ardo.Ui;

// Shows probabilities and levels in labels.
public static partial class KuiUtil
{
    const string RATE_LOWER_COLOR = "[EC4A4AFF]";
    const float RATE_LOWER = 0.4f;

    /// <summary>Returns a word that describes a probability of success (0 to 1).</summary>
    public static string GetStrRate(float fRate) => LocalizeText.Translation(fRate switch
    {
        >= 0.8f => 50846,
        >= 0.6f => 50845,
        >= RATE_LOWER => 50844,
        >= 0.2f => 50843,
        _ => 50842,
    });

    public static void SetRateLabel(Label? lbRate, float fRate, bool useLowerColor)
    {
        if (lbRate.Live() is null) return;
        string tag = useLowerColor && fRate < RATE_LOWER
            ? RATE_LOWER_COLOR : $"[{Convert.ToHexString(BitConverter.GetBytes(lbRate!.Color.ToRgba()))}]";
        lbRate!.Color = Color.White;
        lbRate.Text = tag + GetStrRate(fRate);
    }

    /// <summary>Shows the required level, or hides the label if the player has reached it.</summary>
    public static void SetLimitLevel(Label? uiLabel, int nNowLevel, int nLimitLevel)
    {
        if (uiLabel.Live() is null) return;
        bool show = nNowLevel < nLimitLevel;
        if (show) uiLabel!.Text = $"Lv.{nLimitLevel}";
        uiLabel!.Node.Active = show;
    }
}
