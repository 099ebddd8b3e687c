/*
 * Checks which packets end the client's wait for an answer, and what happens when none comes.
 * There is no server: a test sends a request through NetworkManager, then Answer hands a made-up
 * packet to the Receiver, or Pass lets time go by. Waits reads the blocking display, while
 * IsWaitingFor also knows requests that don't block the player.
 */
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using result_code;

namespace Ardo.Net;

/// <summary>What starts and ends the waiting for an answer.</summary>
public sealed class ResponseWaitTests() : GameHost(patched: true)
{
    static NetworkManager Network => NetworkManager.Instance!;

    static bool Waits => UIManager.Instance!.IsWaitReceive();

    /// <summary>
    /// The matching sa_item_lock ends the wait whether it succeeds or fails. Other packets leave it
    /// open, even one that carries an error.
    /// </summary>
    [Theory]
    [InlineData(Id_e.sa_item_lock, 0, false)]
    [InlineData(Id_e.sa_item_lock, (int)ResultCode_e.TARGET_CANNOT_FOUND, false)]
    [InlineData(Id_e.sa_items_sell, 0, true)]
    [InlineData(Id_e.sa_items_sell, (int)ResultCode_e.TARGET_CANNOT_FOUND, true)]
    [InlineData(Id_e.sn_items_remove, 0, true)]
    public void OnlyItsOwnAnswerEndsAWait(Id_e answer, int result, bool waits)
    {
        Network.cq_item_lock(1, true);
        Answer(answer, result);
        Assert.Equal(waits, Waits);
    }

    /// <summary>An answer without a handler still ends the client's wait for this answer, and is logged once.</summary>
    [Fact]
    public void AnAnswerWithoutAHandlerEndsItsWaitAndIsLoggedOnce()
    {
        // The second round shows that the wait ends every time, although the log entry appears
        // just once.
        for (int i = 0; i < 2; i++)
        {
            Network.WaitFor(Id_e.sa_dungeon_countdown);
            Assert.True(Waits);
            Answer(Id_e.sa_dungeon_countdown);
            Assert.False(Waits);
        }
        Assert.Single(Messages, line => line.Count == 1 && line.Text.Contains(nameof(Id_e.sa_dungeon_countdown)));
    }

    [Fact]
    public void TwoRequestsWaitForTwoAnswers()
    {
        Network.cq_item_lock(1, true);
        // Sending without a server counts as an error, so the counter is cleared before the second
        // request.
        Network.p_ConnectError = 0;
        Network.cq_item_use(1, 2);
        Answer(Id_e.sa_item_lock);
        Assert.True(Waits);
        // The use of an item is answered by sn_item_activated, not by a packet named after the
        // request.
        Answer(Id_e.sn_item_activated);
        Assert.False(Waits);
    }

    [Fact]
    public void AWaitWithoutAnswerEndsWithANotice()
    {
        Network.cq_item_lock(1, true);
        // One second before the limit the wait still stands; two more seconds pass it by one.
        Pass(PendingRequests.LIMIT_SECONDS - 1);
        Assert.True(Waits);
        Pass(2);
        Assert.False(Waits);
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.InGameNotice));
    }

    [Fact]
    public void TheGameGoesOnWhileOthersAreAskedAndALostQuestionIsTold()
    {
        Network.cq_party_invite(7, 0);
        // An invitation is tracked without blocking the game, so the limit still applies and a
        // lost one is reported.
        Assert.Equal((false, true), (Waits, Network.IsWaitingFor(Id_e.sa_party_command_result)));
        Pass(PendingRequests.LIMIT_SECONDS + 1);
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.InGameNotice));
    }

    [Fact]
    public void ABrokenLineEndsAllWaits()
    {
        Network.cq_item_lock(1, true);
        Network.Disconnect(needReConnect: true);
        Assert.False(Waits);
    }

    [Fact]
    public void NobodyWaitsForWhatTheGameAsksByItself()
    {
        Network.Unawaited(() => Network.cq_costume_list());
        Assert.False(Waits);
    }

    static void Answer(Id_e id, int result = 0)
    {
        Receiver receiver = Network.Receiver!;
        receiver.Notify(new ArdoPacket((ushort)id, [0], (ushort)result));
        // Notify only hands the packet over; processMessage then handles it here, so the caller
        // can check the result at once.
        receiver.processMessage();
        Network.p_ConnectError = 0; // there is no server, which would count as an error
    }
}
