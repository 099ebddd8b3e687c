/*
 * Feeds refused answers to a Receiver without any connection and checks whether a message box
 * opens.
 */
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using result_code;

namespace Ardo.Net;

/// <summary>What the player sees when the server says no.</summary>
public sealed class RefusalTests() : GameHost(patched: true)
{
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void AFullBagIsOfferedUnlessAZoneLoads(bool loading, bool asks)
    {
        // An open Loading window is what marks a zone change here; the same refusal must then open
        // no message box.
        if (loading) UIManager.Instance!.Open(eUI_TYPE.Loading);
        Refuse(ResultCode_e.ITEM_FULL_NOT_PROGRESS);
        Assert.Equal(asks, UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox));
    }

    static void Refuse(ResultCode_e code) => new Receiver().excutePacketError(new ArdoPacket((ushort)Id_e.sa_item_use, [], (ushort)code));
}
