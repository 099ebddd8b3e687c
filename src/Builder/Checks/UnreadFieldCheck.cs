using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Ardo.Builder.Rows;
using Ardo.Schema;

namespace Ardo.Builder.Checks;

/// <summary>Reports table fields that are filled although no code of the game reads them. Their values would have no effect.</summary>
public sealed class UnreadFieldCheck : BuildStep
{
    const string Getter = "get_";

    /// <summary>The game's assemblies with hand-written code. The generated row classes aren't among them, since they read all their fields.</summary>
    static readonly string[] s_code = [.. new[] { "Client", "Foundation", "Realm", "Wire" }
        .Select(name => Path.Combine(Path.GetDirectoryName(CompiledGame.Files[0])!, $"Ardo.{name}.dll"))];

    public override string Name => "unread fields";
    public override IReadOnlyList<string> Sources => ["tables", .. s_code];
    public override BuildPhase Phase => BuildPhase.QuickChecks;

    public override void Make(StepFiles files)
    {
        // Properties begin with a capital letter, even if the field's name doesn't.
        HashSet<string> read = s_code.SelectMany(ReadProperties).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (TableFile table in files.In("tables", ".txt").AsParallel().AsOrdered().Select(TableFile.Read))
            foreach (((RecordType type, RecordField field), int line) in table.NamedFields.Where(filled => !IsName(filled.Key.Type, filled.Key.Field)))
                if (!read.Contains($"{type}.{field.Name}") && !read.Contains($"{type}.{field.TextKey}"))
                    files.Report(new ContentError(table.File, line, $"nothing reads {field.Name}, so its value would have no effect: delete it"));
    }

    /// <summary>
    /// Whether the field is the row's id or name. These fields identify the row for people who edit the table, so they are allowed even if no code reads them.
    /// </summary>
    static bool IsName(RecordType type, RecordField field) =>
        (type.Name.EndsWith("_data", StringComparison.Ordinal) && field == type.Fields[0]) || field.Name == "meta_name";

    /// <summary>Returns the properties of other assemblies' classes that an assembly reads, as "item_meta.item_data.Meta_id".</summary>
    static IEnumerable<string> ReadProperties(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        MetadataReader code = file.GetMetadataReader();
        // The compiler lists a member here only if the code uses it.
        foreach (MemberReference member in code.MemberReferences.Select(code.GetMemberReference))
            if (member.Parent.Kind == HandleKind.TypeReference && code.GetString(member.Name) is var name && name.StartsWith(Getter, StringComparison.Ordinal))
            {
                TypeReference type = code.GetTypeReference((TypeReferenceHandle)member.Parent);
                yield return $"{code.GetString(type.Namespace)}.{code.GetString(type.Name)}.{name[Getter.Length..]}";
            }
    }
}
