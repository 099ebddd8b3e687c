using Ardo.Schema;
using Thrift.Protocol;
using Thrift.Transport.Client;

namespace Ardo.Data;

/// <summary>Helper functions for table files in authoring tools.</summary>
public static class ThriftUtil
{
    /// <summary>Returns the folder of a file, with a slash at the end.</summary>
    public static string GetDirPath(string strPath)
    {
        string path = strPath.Replace('\\', '/');
        return path[..(path.LastIndexOf('/') + 1)];
    }

    /// <summary>Returns a protocol object that reads a file's records. Returns null and logs an error if the file can't be opened.</summary>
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

    /// <summary>Returns the class with a name such as "item_meta.container"; null if there is none.</summary>
    public static Type? GetMetaType(string strName) => typeof(Record).Assembly.GetType(strName);
}
