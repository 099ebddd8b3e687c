using Ardo.Crafts;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Realm.Net;
using Ardo.Ui;
using makinglevel_meta;
using recipe_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.World;

// Crafts items by clicks in the real windows.
public sealed partial class LocalServerTests
{
    const int BREAD = 700, CRUMB = 701, BREAD_RECIPE = 5;

    [Fact]
    public void WhatIsMadeIsFetched()
    {
        GameServer game = m_World.Realm.Game!;
        Realm.Accounts.Character rowan = null!;
        game.Do(() =>
        {
            Record[] rows = CraftRows();
            game.Data.With(rows);
            MetaTable.Instance.With(rows);
            rowan = game.Accounts.FindCharacter("Rowan")!;
            game.Inventory.Give(rowan, CRUMB, 5);
        });
        DataManager.Instance.Access<Making>().UpdateMakingLevelData();
        Network.cq_making_list(ardo_msg_inventory.making_type_e.making);
        Meet(() => DataManager.Instance.Access<Making>().MaxOpenMakingCount == 2 && Recipes.Held(CRUMB) == 5);

        // A recipe that was opened directly stays in the list, even if the filter excludes it.
        DataManager.Instance.Access<Making>().GetMakingFilter()[(int)MakingParam.eTabPage.eFood].m_nGradeBit = 1 << (int)ardo_define.ItemGrade_e.Legend;
        Recipes.Show(MetaTable.Instance.Get<recipe_data>(BREAD_RECIPE)!);
        MakingUI window = UIManager.Instance!.Get<MakingUI>(eUI_TYPE.Making)!;
        MakingPossibleItem recipe = window.m_PossibleItemInfo.m_item;
        Meet(() => recipe.Data?.Meta_id == BREAD_RECIPE);
        // An accidental double click crafts the item only once.
        Tap(recipe.m_btnMake);
        recipe.m_btnMake.OnClick();
        Meet(() => !UIManager.Instance.IsWaiting() && window.m_lbNowMakingCount.Text == "1/2" && Recipes.Held(CRUMB) == 3);
        game.Do(() => game.Inventory.Take(rowan, CRUMB, 2));
        Meet(() => Recipes.Held(CRUMB) == 1);

        // There are too few materials left now, so the button is disabled instead of sending a request.
        Meet(() => recipe.m_btnMake.CurrentState == Button.State.Disabled);
        Tap(window.m_tgGroup.m_listToggle[1]);
        MakingInTheMakeItem Room() => window.m_MakingAdmin.m_MakeList.Rows.Cast<MakingInTheMakeItem>().Single(room => room.Data.Item is not null);
        Meet(() => window.m_MakingAdmin.m_MakeList.Rows.Any(room => room.Data.Item is not null) && Room().m_btnImmCommit.Node.ActiveInTree);

        // The back key closes the box inside the window, not the window itself.
        Node box = window.m_MakingAdmin.m_MakingPopUp.Node;
        Tap(Room().m_btnImmCommit);
        Meet(() => box.ActiveInTree);
        UIManager.Instance.Back(eUI_TYPE.Making);
        Assert.True(!box.Active && UIManager.Instance.IsOpenUI(eUI_TYPE.Making));

        m_World.Clock.Pass(6);
        Meet(() => window.m_MakingAdmin.m_MakeList.Rows.Any(room => room.Data.Item is not null) && Room().m_btnResult.Node.ActiveInTree);
        // The button appears where the player has just clicked another button, so it ignores clicks for a moment.
        Pass(0.6f);
        Tap(Room().m_btnResult);
        Meet(() => UIManager.Instance.IsOpenUI(eUI_TYPE.MakingResult));
        Assert.Equal("(+2)", UIManager.Instance.Get<MakingResult>(eUI_TYPE.MakingResult)!.m_lbUpItemCount.Text);
        Meet(() => Recipes.Held(BREAD) == 2 && window.m_lbNowMakingCount.Text == "0/2");
    }

    static Record[] CraftRows() =>
    [
        Thing(BREAD),
        Thing(CRUMB),
        new makinglevel_data
        {
            Meta_id = 5, Recipe_type = recipe_type_e.food, Level_exp_list = [new() { Level = 1, Exp = 10 }, new() { Level = 2, Exp = 30 }],
        },
        new recipe_data
        {
            Meta_id = BREAD_RECIPE, Type = recipe_type_e.food, Unlock = true, Complete_item_meta_id = BREAD, Complete_item_num = 2, Making_time = 5,
            Making_level = 1, Making_acc_exp = 15, Reward_Grade = ardo_define.ItemGrade_e.Normal,
            Need_item_list = [new() { Item_meta_id = CRUMB, Count = 2 }],
        },
    ];

    static item_meta.item_data Thing(int id) =>
        new() { Meta_id = id, StackCount = 99, Item_type = item_meta.ItemType_e.EtcFood, JobType = ardo_define.JobType_e.All };
}
