using Ardo.Quests;
using Ardo.Ui;
using quest_meta;

namespace Ardo.Commerce;

/// <summary>The missions of an event.</summary>
public sealed class AccessEventFgtList : Component
{
    public RowPool<quest_data> m_grid = null!;

    /// <summary>Updates the list when a mission makes progress or its reward is received.</summary>
    protected override void Start() => Watch(() => QuestProgressRow.GetStateHash(m_grid.Data), _ => m_grid.Fill(m_grid.Data), skipFirst: true);

    public void SetData(IEnumerable<quest_data> listData)
    {
        m_grid.Fill(listData);
        m_grid.ScrollToStart();
    }
}
