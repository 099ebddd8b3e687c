namespace Ardo.Items;

/// <summary>Lists the effects of a socket item set below its name and the number of reached steps.</summary>
public sealed class DragonJewelSetStatList : DragonJewelSetStatListBase
{
    public Label? m_dragonJewelNameLabel, m_levelLabel;

    public string StringDragonJewelName { get; set; } = "";

    public override bool Verification() => base.Verification() && Verification(m_dragonJewelNameLabel is not null, FormattedValueLabelBase.INVALID);

    public override void Refresh()
    {
        base.Refresh();
        if (ItemSetData is null || !Verification()) return;
        m_dragonJewelNameLabel!.Text = StringDragonJewelName;
        m_levelLabel?.Text = UiFormat.Ratio(SetLevel, m_classifications.Length);
    }
}
