/*
 * Plays an enhancement through without a server. The constructor puts a level 6 sword into the
 * inventory and opens a page for the attempt to belong to; Begin starts the attempt, and Answer
 * feeds a reply through the network receiver. The callbacks write to m_Seen, so its content tells
 * which of them ran and how often. Whether an attempt is running is static state, which is why a
 * second one can be refused.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_inventory;
using item_meta;
using result_code;

namespace Ardo.Items;

/// <summary>An attempt to enhance an item, from the request to the end of the animation.</summary>
public sealed class EnhanceRunTests : GameHost
{
    const int SWORD = 1;

    /// <summary>
    /// Holds "over" once an attempt has ended; "twice" or "shown" would mean that a result was
    /// shown that shouldn't have been.
    /// </summary>
    readonly List<string> m_Seen = [];
    readonly UIBase2D m_Page;

    public EnhanceRunTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(new item_data { Meta_id = SWORD, Item_type = ItemType_e.EquipNormal });
        DataManager.Instance.Access<Item>().InsertElement(Sword(6), bNew: false);
        m_Page = (UIBase2D)UIManager.Instance!.Open(eUI_TYPE.MsgBox)!;
    }

    [Fact]
    public void AGoodAnswerIsShownWithWhatWasBeforeAndEndsOnce()
    {
        EnhanceAttempt? shown = null;
        Assert.True(Begin(run => shown = run));
        // While the first attempt waits for its answer, a second is refused, and its callback is
        // never called.
        Assert.False(Begin(_ => m_Seen.Add("twice")));
        Step();
        Answer(0);
        // The answer describes the same item, id 1, at level 7, so Before must have been kept from
        // the time before the answer was applied.
        Assert.Equal((6, 7), (shown!.Before.ReinforceLevel, shown.After.ReinforceLevel));
        Step();
        // Showing the result doesn't end the attempt. Only End reports "over", and calling it
        // again adds nothing.
        Assert.Empty(m_Seen);
        shown.End();
        shown.End();
        Assert.Equal(["over"], m_Seen);
        Assert.False(EnhanceAttempt.IsRunning);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARefusalOrALostLineShowsNothingAndKeepsTheSelection(bool lost)
    {
        Begin(_ => m_Seen.Add("shown"));
        Step();
        if (lost) NetworkManager.Instance!.Disconnect(needReConnect: true);
        else Answer(ResultCode_e.TARGET_CANNOT_FOUND);
        Step();
        Step();
        // The end callback must stay silent too, not just the one that shows the result: an "over"
        // here would tell the page to drop its selection.
        Assert.Empty(m_Seen);
        Assert.False(EnhanceAttempt.IsRunning);
    }

    bool Begin(Action<EnhanceAttempt> show) => EnhanceAttempt.Begin<Message.SmeltingShowEnhanceResult>(
        m_Page, Id_e.sa_item_enhance, () => NetworkManager.Instance!.cq_item_enhance(1, 2, 0), thing: 1, materials: [2], show, () => m_Seen.Add("over"));

    /// <summary>
    /// The result code travels beside the body, so even a refusal carries a level 7 sword here. The
    /// packet is handled before this returns, without a frame in between.
    /// </summary>
    static void Answer(ResultCode_e result)
    {
        Receiver receiver = NetworkManager.Instance!.Receiver!;
        sa_item_enhance answer = new() { ResultItem = Sword(7) };
        receiver.Notify(new ArdoPacket((ushort)Id_e.sa_item_enhance, answer.ToBytes(), (ushort)result));
        receiver.processMessage();
    }

    static ItemInfo Sword(int level) => new() { Item_db_id = 1, Item_meta_id = SWORD, Item_count = 1, Item_reinforce_level = level };
}
