using System.Diagnostics;
using Ardo.World;
using ardo_msg_area;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;

namespace Ardo.Net;

/// <summary>Whatever numbers a server sends, the client must neither fail nor hang.</summary>
public sealed class InvalidServerDataTests : PlayerHost
{
    const int OTHER = 8;

    static readonly TimeSpan s_Patience = TimeSpan.FromSeconds(5);

    [Fact]
    public void NoVariableOfAUnitKeepsTheGameBusy()
    {
        UIManager.Instance!.Open(eUI_TYPE.InGameInfo);
        Come(OTHER, WARRIOR);
        List<string> slow = [];
        foreach (int unit in (int[])[OWN_ID, OTHER])
            foreach (SyncVar variable in Enum.GetValues<SyncVar>().Distinct()
                .Where(variable => variable is not (SyncVar.UNIT_INSTANT_ID or SyncVar.UNIT_META_ID)))
                foreach (int value in (int[])[int.MaxValue, int.MinValue, -1, 0])
                {
                    (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int> { [variable] = value });
                    Stopwatch time = Stopwatch.StartNew();
                    FakeServerMessages.Take(new sn_zone_update_unit
                    {
                        Unit_instant_id = unit, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
                    });
                    Step();
                    if (time.Elapsed > s_Patience) slow.Add($"{variable} = {value} of {unit}: {time.Elapsed.TotalSeconds:0} s");
                }
        Assert.Equal([], slow);
    }

    [Theory]
    [InlineData(double.NaN)]
    [InlineData(1e300)]
    [InlineData(2e6)]
    public void NobodyGoesWhereNoPlaceIs(double far)
    {
        World.UnitController other = Come(OTHER, WARRIOR);
        Vector3 before = other.p_Transform.Position;
        FakeServerMessages.Take(new sn_zone_move_unit { UnitId = OTHER, Dest_x = far, Speed = 5 });
        FakeServerMessages.Take(new sn_zone_move_unit { UnitId = OTHER, Dest_x = 3, Speed = far });
        Pass(0.5f);
        Assert.Equal(before, other.p_Transform.Position);
    }
}
