using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_inventory;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>The notice that a crafted item is finished.</summary>
public sealed class WorkshopBellTests : GameHost
{
    const int BREAD = 5;

    public WorkshopBellTests()
        : base(patched: true) => new Node("Main").Add<Main>().Enabled = false;

    static int Told => UIManager.Instance!.Node.GetAll<InGameNoticeBase>(below: true).Count(notice => notice.m_bStart);

    [Fact]
    public void WhoeverIsElsewhereHearsOnceThatItIsDone()
    {
        MetaTable.Instance.With(new recipe_data { Meta_id = BREAD, Meta_name = "Bread" });
        DataManager.Instance.Access<Making>().Set([Order(1, 0), Order(2, 2), Order(3, 12)], 3, 3, []);
        // The first item was finished before the character entered the zone, so there is no notice about it.
        Node bell = new("bell");
        bell.Add<MakingDoneNotice>();
        Pass(1.5f);
        Assert.Equal(0, Told);
        Pass(2);
        Assert.Equal(1, Told);
        Pass(6);
        Assert.Equal(0, Told);

        // The third item is finished on the way to another zone.
        bell.Destroy();
        Pass(4);
        Assert.Equal(0, Told);
        new Node("bell").Add<MakingDoneNotice>();
        Pass(1.5f);
        Assert.Equal(1, Told);
        Assert.Contains(3, BadgeManager.Instance.GetBadgeIds(eBadgeType.SmithyStateItem));
    }

    static making_item Order(long id, int seconds) =>
        new() { Db_id = id, Recipe_meta_id = BREAD, Start_time = 1, Complete_time = TimeManager.ServerTicks + (seconds * TimeSpan.TicksPerSecond) };
}
