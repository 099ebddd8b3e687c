/*
 * Changes the amount on a currency label twice, the second time 0.2 seconds into the first roll,
 * and reads the text once the roll is over.
 */
using money_meta;

namespace Ardo.Items;

public class CurrencyLabelTests : GameHost
{
    /// <summary>
    /// The first case returns to the amount from before the roll, so comparing with that old amount
    /// would find no change.
    /// </summary>
    [Theory]
    [InlineData(1000, "1,000")]
    [InlineData(700, "700")]
    public void MoneyThatChangesAgainWhileItRollsShowsTheLastAmount(long last, string shown)
    {
        Node node = new("gold");
        Label label = node.Add<Label>();
        GoodsComponent goods = node.Add<GoodsComponent>();
        goods.m_lbValue = label;
        goods.Set(money_type_e.gold);
        goods.SetValue(1000);
        goods.ChangeGoodsValue(money_type_e.gold, 0, 1500);
        Pass(0.2f);
        goods.ChangeGoodsValue(money_type_e.gold, 0, last);
        Pass(1);
        Assert.Equal(shown, label.Text);
    }
}
