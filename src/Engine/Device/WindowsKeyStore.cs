/*
 * Keeps one text per name through native calls to advapi32. Set passes a structure with pointers
 * into pinned managed memory, and Get copies the stored bytes into a string and frees the native
 * block. Both use Target for the name and UTF-8 for the value, so they must change together.
 * Failure gives null or false.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Ardo.Engine;

/// <summary>Stores secrets with the Windows credential manager.</summary>
sealed unsafe partial class WindowsKeyStore : IKeyStore
{
    const uint Generic = 1, ThisMachine = 2;

    /// <summary>
    /// Lets SecretKey make a new key when none is found, even if secrets already exist.
    /// </summary>
    public bool CanBeLocked => false;

    public string? Get(string name)
    {
        Credential* found;
        if (!CredRead(Target(name), Generic, 0, &found)) return null;
        // Set stores no terminating zero, so the length must come from BlobSize. The copy has to
        // be made before CredFree releases the memory.
        string value = Encoding.UTF8.GetString(found->Blob, (int)found->BlobSize);
        CredFree(found);
        return value;
    }

    public bool Set(string name, string value)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(value);
        // The structure holds raw pointers, so these objects must stay pinned until CredWrite
        // returns.
        fixed (char* target = Target(name), user = Environment.UserName)
        fixed (byte* blob = bytes)
        {
            Credential credential = new()
            {
                Type = Generic, TargetName = target, BlobSize = (uint)bytes.Length, Blob = blob, Persist = ThisMachine, UserName = user,
            };
            return CredWrite(&credential, 0);
        }
    }

    static string Target(string name) => "Ardo/" + name;

    [LibraryImport("advapi32", EntryPoint = "CredReadW", StringMarshalling = StringMarshalling.Utf16)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CredRead(string target, uint type, uint flags, Credential** found);

    [LibraryImport("advapi32", EntryPoint = "CredWriteW")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CredWrite(Credential* credential, uint flags);

    [LibraryImport("advapi32")]
    private static partial void CredFree(void* buffer);

    /// <summary>Must match the memory layout of the system's structure.</summary>
    struct Credential
    {
        public uint Flags, Type;
        public char* TargetName, Comment;
        /// <summary>
        /// A FILETIME in the system's structure, which is two 32-bit halves. As a long it lands on
        /// the same offset, 24 in a 64-bit process.
        /// </summary>
        public long LastWritten;
        public uint BlobSize;
        public byte* Blob;
        public uint Persist, AttributeCount;
        public void* Attributes;
        public char* TargetAlias, UserName;
    }
}
