/*
 * Checks how the client makes checksums, reads separated text files and downloads text. CSVLoader
 * turns semicolon lines into typed records such as Line, while CSVReader and CSVParser work on
 * comma lines; Prices is a small parser that records what reaches its Parse. The download runs
 * against a local HTTP server, and the parser reads a file that its test writes below
 * Device.DataFolder.
 */
using System.Net;
using System.Text;

namespace Ardo.Core;

public class FileHelperTests : TestHost
{
    /// <summary>
    /// Keys are lower-case hex at full length, so a CRC32 of zero keeps its eight digits. Kind 6
    /// gives an empty key rather than an exception.
    /// </summary>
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
        // U+0255 in a field is read as a semicolon and U+0254 as a line break. The blank line is
        // skipped, and EOF stops the reading before record 3.
        List<Line> lines = CSVLoader.Parse<Line>("No;Text\r\n1;\"a\u0255b\u0254c\"\n\n2;\nEOF\n3;never\n");
        Assert.Equal([(1, "a;b\nc"), (2, "")], lines.Select(line => (line.No, line.Text)));
    }

    [Theory]
    [InlineData("1;a;one too many")]
    [InlineData("one;a")]
    [InlineData("99999999999;a")]
    public void ALineThatFitsNoRecordSpoilsTheFile(string line) =>
        Assert.NotNull(Assert.Throws<FormatException>(() => CSVLoader.Parse<Line>("No;Text\n" + line)).InnerException);

    [Fact]
    public void ACheckSumMayBeFedInPieces()
    {
        using CRC32KeyGenerator crc = new();
        byte[] digits = "xx123456789"u8.ToArray();
        // The offsets have to be respected: this feeds "1234" and the next call "56789", without
        // the leading "xx". CBF43926 in hex is 3421780262 in decimal.
        crc.TransformBlock(digits, 2, 4, null, 0);
        crc.TransformFinalBlock(digits, 6, 5);
        Assert.Equal("CBF43926", StreamKeyGenerateHelper.ByteArrayToHexViaLookup32(crc.Hash!));
        Assert.Equal("3421780262", CRC32KeyGenerator.Compute(new MemoryStream(digits[2..])));
    }

    [Fact]
    public void AParserGetsTheLinesWhoseKeysItWants()
    {
        Prices prices = new();
        // The file is written only afterwards, so this load has to pass without adding a line.
        prices.Load();
        File.WriteAllText(Directory.CreateDirectory(Device.DataFolder + "/Resources").FullName + "/prices.csv", "name,gold\nlamp,5\n#old,1\nrope,\n");
        prices.Load();
        Assert.Equal(["lamp gold 5", "rope gold "], prices.Lines);
    }

    [Fact]
    public void TextsCanBeQueuedAndDownloaded()
    {
        CSVReader reader = CSVReader.Instance;
        reader.Init();
        reader.LoadList.Add(new("1,2", "numbers"));
        Assert.Equal((false, 0), (reader.IsDone, reader.CurrentLoadCount));
        using HttpListener server = LocalWebServers.Listen(out string address);
        _ = Task.Run(async () => (await server.GetContextAsync()).Response.Close("a;b"u8.ToArray(), willBlock: true));
        Assert.Equal("a;b", Result(CSVLoader.TaskWebRequestAsync(address, default)));
    }

    sealed class Prices : CSVParser
    {
        public List<string> Lines { get; } = [];

        public override void Load() => LoadFile("prices.csv");

        /// <summary>
        /// The line "rope," has to arrive with an empty second field, or inputData[1] would throw.
        /// </summary>
        public override void Parse(string[] inputData) => Lines.Add($"{inputData[0]} {_Header[1]} {inputData[1]}");

        public override bool VarifyKey(string keyValue) => keyValue[0] != '#';
    }

    public sealed class Line
    {
        public int No { get; set; }

        public string Text { get; set; } = "";
    }

    /// <summary>
    /// Outer quotes go, but doubled quotes inside stay doubled. A comma at the end adds no field,
    /// whereas a carriage return leaves an empty one.
    /// </summary>
    [Theory]
    [InlineData("a,,b", "a||b")]
    [InlineData("a,", "a")]
    [InlineData("\"x,\"\"y\"\"\",z", "x,\"\"y\"\"|z")]
    [InlineData("a\"b,c\r", "a\"b|c|")]
    [InlineData("", "")]
    public void QuotesKeepCommasInTheirField(string line, string fields) => Assert.Equal(fields, string.Join('|', CSVReader.SplitCsvLine(line)));
}
