using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The list of PK zones; open zones come first.</summary>
public sealed class FieldPvpListLayer : Page
{
    public RowPool<FieldPvpItemData> m_reuseGrid = null!;

    protected override void OnShow()
    {
        On<Message.FieldPVPAreaList>(Fill);
        Fill();
    }

    void Fill() => m_reuseGrid.Fill((DataManager.Instance.Access<FieldPvpSchedule>().getFieldPvpActiveInfos ?? []).Where(item => item.IsValidated()));
}
