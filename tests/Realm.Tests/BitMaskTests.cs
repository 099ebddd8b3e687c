/*
 * Checks how BitMask packs numbers into a bit mask and a row of values and reads them back,
 * including input that is cut short or has a wrong size.
 */
using Ardo.Wire;
using Xunit;

namespace Ardo.Tests;

public sealed class BitMaskTests
{
    /// <summary>
    /// Mask 05 sets bits 0 and 2, and each set bit takes the next four bytes, lowest byte first: 10
    /// and 20. Size 2 drops bit 2. Mask 07 has only one value to read, so it ends after bit 0.
    /// </summary>
    [Theory]
    [InlineData(40, "05000000", "0A00000014000000", "0=10 2=20")]
    [InlineData(2, "05000000", "0A00000014000000", "0=10")]
    [InlineData(64, "01000000FFFF", "0A00000014000000", "0=10")]
    [InlineData(40, "050000", "0A00000014000000", "")]
    [InlineData(40, "05000000", "0A0000", "")]
    [InlineData(40, "07000000", "FFFFFFFF", "0=-1")]
    [InlineData(33, "0000000003000000", "0100000002000000", "32=1")]
    [InlineData(-1, "05000000", "0A000000", "")]
    public void Only_what_fits_is_read(int size, string mask, string values, string expected) => Assert.Equal(
        expected,
        string.Join(' ', BitMask.BitMaskOptimized(size, Convert.FromHexString(mask), Convert.FromHexString(values)).Select(v => $"{(int)v.Key}={v.Value}")));

    [Fact]
    public void What_is_packed_comes_out_again_without_its_zeros()
    {
        int[] variables = new int[SyncVars.Size];
        (variables[0], variables[31], variables[32], variables[209]) = (7, -1, int.MinValue, 9);
        BitMask.BitMaskUnoptimized(variables, out short size, out byte[] mask, out byte[] values);
        Assert.Equal([(0, 7), (31, -1), (32, int.MinValue), (209, 9)], BitMask.BitMaskOptimized(size, mask, values).Select(v => ((int)v.Key, v.Value)));
    }
}
