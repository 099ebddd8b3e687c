using System.Text;

namespace Ardo.Core;

public class FileHelperTests
{
    [Theory]
    [InlineData("", StreamKeyGenerateHelper.TypeCryptography.CRC32, "00000000")]
    [InlineData("123456789", StreamKeyGenerateHelper.TypeCryptography.CRC32, "cbf43926")]
    [InlineData("", StreamKeyGenerateHelper.TypeCryptography.SHA1, "da39a3ee5e6b4b0d3255bfef95601890afd80709")]
    [InlineData("", (StreamKeyGenerateHelper.TypeCryptography)6, "")]
    public void KeysAreTheUsualChecksums(string text, StreamKeyGenerateHelper.TypeCryptography kind, string key) =>
        Assert.Equal(key, StreamKeyGenerateHelper.GenerateKeyFromBuffer(Encoding.ASCII.GetBytes(text), kind));

    [Fact]
    public void RecordsEndWithTheirMark()
    {
        List<Line> lines = CSVLoader.Parse<Line>("No;Text\r\n1;\"a\u0255b\u0254c\"\n\n2;\nEOF\n3;never\n");
        Assert.Equal([(1, "a;b\nc"), (2, "")], lines.Select(line => (line.No, line.Text)));
    }

    public sealed class Line
    {
        public int No { get; set; }

        public string Text { get; set; } = "";
    }
}
