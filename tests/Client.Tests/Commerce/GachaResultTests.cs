/*
 * Checks how GachaResultUI lays out cards, pages and buttons for opened boxes and for draws of a
 * shop product. Boxes are opened with BoxRewardsParam and draws with Param, both through
 * UIManager. The tests then count the visible cards and use Back or the buttons to move on.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>The result cards of gachas and random boxes.</summary>
public sealed class GachaResultTests : GameHost
{
    const int DRAW = 5;

    public GachaResultTests()
        : base(patched: true)
    {
    }

    static GachaResultUI Window => UIManager.Instance!.Get<GachaResultUI>(eUI_TYPE.GachaResult)!;

    /// <summary>
    /// Counts a card only if it and all its parents are active, so cards that the window keeps
    /// hidden for later don't count.
    /// </summary>
    static int Cards => Window.Node.GetAll<GachaCard>(below: true).Count(card => card.Node.ActiveInTree);

    [Theory]
    [InlineData(23, 10, 10, 3)]
    [InlineData(11, 10, 1)]
    [InlineData(5, 5)]
    public void WhatLayInBoxesComesTenAtATime(int count, params int[] pages)
    {
        int opened = 0;
        // The gold takes up a card as well, so 23 cards are the gold and 22 items, on pages of 10,
        // 10 and 3.
        UIManager.Instance!.Open(eUI_TYPE.GachaResult,
            new BoxRewardsParam([new() { Reward_type = RewardType_e.gold, Value = 5 }], Things(count - 1), nRemain: 0, () => opened++));
        foreach (int page in pages)
        {
            Assert.Equal(page, Cards);
            // As long as there is a next page, Back turns to it and answers FALSE. Only on the
            // last page does it answer TRUE.
            if (Window.m_btnNext.Active) Assert.Equal(eBACK_TYPE.FALSE, Window.Back());
        }
        Assert.True(Window.m_btnConfirm_center.Active && !Window.m_btnOneMore_noCost.Active);
        Assert.Equal(eBACK_TYPE.TRUE, Window.Back());
        // With no box remaining, neither turning pages nor leaving may run the callback.
        Assert.Equal(0, opened);
    }

    [Fact]
    public void TheButtonsStayInPlaceWhenOneThingLayInABox()
    {
        InventoryManager.Instance.InvenCapacity.Value = 10;
        // Two boxes remain, so the button for another one stands beside the confirm button, and
        // the centred confirm button stays hidden.
        UIManager.Instance!.Open(eUI_TYPE.GachaResult, new BoxRewardsParam([], Things(1), nRemain: 2, () => { }));
        Pass(2);
        Assert.Equal((true, true, false), (Window.m_btnOneMore_noCost.Active, Window.m_btnConfirm.Active, Window.m_btnConfirm_center.Active));
    }

    [Fact]
    public void ASmallerDrawLeavesNoCardOfTheLastOne()
    {
        MetaTable.Instance.With(new storeproduct_data { Meta_id = DRAW, Gacha = true });
        DataManager.Instance.Access<Store>().AddProduct(new() { Instance_id = DRAW, Storeproduct_meta_id = DRAW, Buy_limit_count = 1 });
        Draw(10);
        Pass(1);
        // The cards come one after another, so after a second some but not all ten are there. The
        // skip button shows the rest at once.
        Assert.InRange(Cards, 1, 9);
        Tap(Window.m_btnSkip);
        Assert.Equal(10, Cards);

        DataManager.Instance.Access<Store>().UpdateProduct(DRAW, 0);
        Draw(7);
        Assert.Equal(eBACK_TYPE.FALSE, Window.Back());
        // The product has no introduction, so the cards come at once.
        Assert.False(Window.m_objProgress.Active);
        Tap(Window.m_btnSkip);
        Assert.Equal(7, Cards);
        Pass(5);
        // Seven cards, although the same window has just shown ten. With the product's count at 0
        // no further draw is offered, and the confirm button moves to the centre.
        Assert.Equal((7, true, false), (Cards, Window.m_btnConfirm_center.Active, Window.m_btnOneMore.Active));

        static void Draw(int count) => UIManager.Instance!.Open<GachaResultUI, GachaResultUI.Param>(eUI_TYPE.GachaResult, new(DRAW, Things(count), false));
    }

    static List<ItemInfo> Things(int count) => [.. Enumerable.Range(0, count).Select(_ => new ItemInfo { Item_meta_id = 1, Item_count = 1 })];
}
