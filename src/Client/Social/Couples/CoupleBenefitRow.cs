/*
 * Parses the benefit's key, which is stored as text, into a numeric text id and shows its
 * translation; a missing or non-numeric key leaves the label empty.
 */
using System.Globalization;
using Ardo.Data;
using Ardo.Ui;
using propose_meta;

namespace Ardo.Social;

/// <summary>One of the benefits that a couple gets.</summary>
public sealed class CoupleBenefitRow : Row<propose_reward_data>
{
    public Label m_lbCoupleBuffsample = null!;

    protected override void Show(propose_reward_data benefit) =>
        m_lbCoupleBuffsample.Text = int.TryParse(benefit.Reward_name_localkey, CultureInfo.InvariantCulture, out int text)
            ? LocalizeText.Translation(text) : "";
}
