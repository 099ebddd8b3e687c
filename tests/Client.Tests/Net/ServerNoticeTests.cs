/*
 * Hands made-up server messages to FakeServerMessages.Take and checks which messages the client
 * passes on through MessageManager. Listeners write what they receive into m_Heard, which the
 * assertions then read. Each subscription is held by a using variable, so it ends with its test.
 */
using activate_meta;
using ardo_msg_area;
using ardo_msg_define;
using Ardo.Data;
using item_meta;

namespace Ardo.Net;

/// <summary>Messages that the client displays at the server's request.</summary>
public sealed class ServerNoticeTests : GameHost
{
    readonly List<string> m_Heard = [];

    [Theory]
    [InlineData(ActiveType_e.ShowMessage, "notice")]
    [InlineData(ActiveType_e.PlaceName, "place")]
    [InlineData(ActiveType_e.Hotspot, null)]
    public void ATriggerSaysWhereItsTextAppears(ActiveType_e type, string? where)
    {
        using IDisposable notice = MessageManager.Instance!.On<Message.GameNoticeMessage>(_ => m_Heard.Add("notice"));
        using IDisposable place = MessageManager.Instance!.On<Message.SystemLoadingEndShowPlaceName>(_ => m_Heard.Add("place"));
        FakeServerMessages.Take(new sn_showmessage { Msg_meta_id = 1, Type = type });
        Assert.Equal(where is null ? [] : [where], m_Heard);
    }

    [Fact]
    public void NewsOfAThingNeedTheThingButNotThePlace()
    {
        MetaTable.Instance.With(new item_data { Meta_id = 7, ItemName = "Crown" });
        using IDisposable news = MessageManager.Instance!.On<Message.GameNoticeMessageItem>(message => m_Heard.Add(message.strMessage));
        // The test adds a row for item 7 but none for item 8, and both name place 404. The single
        // entry therefore shows that a missing item drops the news, while an unknown place
        // doesn't.
        foreach (int item in (int[])[7, 8])
        {
            FakeServerMessages.Take(new sn_notify_get_special_item
            {
                Item_meta_id = item, Character_name = "Rowan", Place_type = GetItemPlace_e.GetItemPlace_Dungeon, Place_meta_id = 404,
            });
        }
        Assert.Single(m_Heard);
    }
}
