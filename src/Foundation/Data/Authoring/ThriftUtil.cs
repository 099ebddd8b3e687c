using Ardo.Schema;
using Thrift.Protocol;
using Thrift.Transport.Client;

namespace Ardo.Data;

/// <summary>What the authors' tools share about table files.</summary>
public static class ThriftUtil
{
    /// <summary>The folder of a file, with a slash at its end.</summary>
    public static string GetDirPath(string strPath)
    {
        string path = strPath.Replace('\\', '/');
        return path[..(path.LastIndexOf('/') + 1)];
    }

    /// <summary>Something to read the file's records from; none, and a line in the log, when it can't be opened.</summary>
    public static TProtocol? GetProtocolFromFile(string strPath)
    {
        try
        {
            return new TBinaryProtocol(new TMemoryBufferTransport(File.ReadAllBytes(strPath), new()));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Can't Open Deploy Meta File..{strPath}");
            return null;
        }
    }

    /// <summary>The class of a name like "item_meta.container"; none for an unknown one.</summary>
    public static Type? GetMetaType(string strName) => typeof(Record).Assembly.GetType(strName);
}
