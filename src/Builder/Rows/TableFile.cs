using System.Globalization;
using Ardo.Builder.Texts;
using Ardo.Schema;

namespace Ardo.Builder.Rows;

/// <summary>
/// Reads a file with table rows. Both content/tables/item.txt and weapons@item.txt hold rows of the table "item".
/// A line that begins with "meta_id" names the columns, and "*" sets values for all rows below it. Any other line is a row: a value for each column ("-" for
/// none), then more fields as name=value. [a b] is a list, (a b=c) a record, {k v} a map, "…" a text.
/// "1..60" in place of the id makes a row for each number. A formula like &lt;300*n&gt; is calculated for each of them, with n = 1 in the first row; of &lt;a |
/// b | c&gt; each row takes the next value.
/// </summary>
public sealed class TableFile
{
    readonly List<(RecordField Field, List<RowToken> Value)> m_common = [];
    readonly HashSet<int> m_ids = [];
    RecordField[] m_columns = [];
    int m_line;

    TableFile(string file)
    {
        File = file;
        Table = Path.GetFileNameWithoutExtension(file);
        Table = Table[(Table.IndexOf('@') + 1)..];
        Type = Tables.Create(Table)?.GetRowType()
            ?? throw new ContentError(file, 0, $"there is no table {Table}: name the file TABLE.txt or SUBJECT@TABLE.txt");
    }

    public string File { get; }
    public string Table { get; }
    public RecordType Type { get; }
    public List<Row> Rows { get; } = [];

    /// <summary>The translatable texts that the rows contain.</summary>
    public List<TextLine> Texts { get; } = [];

    /// <summary>
    /// The fields that have a value in any row, each with the line of the first such row. In a record within a row, only fields that are set by name count:
    /// unnamed values may be there only to reach a later field.
    /// </summary>
    public Dictionary<(RecordType Type, RecordField Field), int> NamedFields { get; } = [];

    public static TableFile Read(string file)
    {
        var table = new TableFile(file);
        foreach (string line in System.IO.File.ReadLines(file))
        {
            table.m_line++;
            List<RowToken> tokens = RowLexer.Cut(line, table.Error);
            if (tokens.Count == 0) continue;
            if (tokens[0].Value == "meta_id") table.m_columns = [.. tokens.Select(t => table.Field(table.Type, t.Value))];
            else if (tokens[0].Value == "*") table.SetCommon(tokens);
            else table.AddRows(tokens);
        }
        return table;
    }

    ContentError Error(string message) => new(File, m_line, message);

    // Some tables spell the name of their id field differently.
    RecordField Field(RecordType type, string name) =>
        type.Find(name) ?? (name == "meta_id" ? type.Find("Meta_id") ?? type.Find("Meta_ID") : null) ?? throw Error($"{type.FullName} has no field {name}");

    void SetCommon(List<RowToken> tokens)
    {
        m_common.Clear();
        var reader = new RowReader(tokens, 1, Error);
        while (!reader.AtEnd)
        {
            RecordField field = Field(Type, reader.Name());
            m_common.Add((field, reader.Skip()));
        }
    }

    void AddRows(List<RowToken> tokens)
    {
        if (m_columns.Length == 0) throw Error("the line with the column names, which begins with meta_id, must come first");
        string[] ends = tokens[0].Value.Split("..");
        int last = int.MinValue;
        if (!int.TryParse(ends[0], CultureInfo.InvariantCulture, out int first) || ends.Length > 2
            || (ends.Length == 2 && !int.TryParse(ends[1], CultureInfo.InvariantCulture, out last)))
            throw Error($"a row begins with an id or a range such as 1..60, not with {tokens[0].Value}");
        for (int id = first; id <= Math.Max(first, last); id++)
            AddRow(id, id - first + 1, [new RowToken(id.ToString(CultureInfo.InvariantCulture), RowTokenKind.Word),
                .. WorkOut(tokens.Skip(1), id - first + 1)]);
    }

    List<RowToken> WorkOut(IEnumerable<RowToken> tokens, int n) => [.. tokens.SelectMany(t => t.Kind == RowTokenKind.Formula ? WorkOut(t.Value, n) : [t])];

    List<RowToken> WorkOut(string formula, int n)
    {
        string[] choice = formula.Split('|');
        if (choice.Length > 1)
            return n <= choice.Length ? RowLexer.Cut(choice[n - 1], Error)
                : throw Error($"<{formula}> has only {choice.Length} values, but this is row {n} of the range");
        string value = RowFormula.Value(formula, n)?.ToString(CultureInfo.InvariantCulture)
            ?? throw Error($"<{formula}> is no formula: only numbers, n, brackets and + - * / % ^ are allowed");
        return [new RowToken(value, RowTokenKind.Word)];
    }

    void AddRow(int id, int n, List<RowToken> tokens)
    {
        Record record = Type.Create();
        var place = new TextPlace(Table, id, "");
        foreach ((RecordField field, List<RowToken> value) in m_common) Set(record, field, new RowReader(WorkOut(value, n), 0, Error), place);
        var reader = new RowReader(tokens, 0, Error);
        foreach (RecordField column in m_columns)
        {
            if (reader.AtEnd || reader.AtName) throw Error($"the column {column.Name} has no value: write - for none");
            Set(record, column, reader, place);
        }
        while (!reader.AtEnd) Set(record, Field(Type, reader.Name()), reader, place);
        if (!m_ids.Add(id)) throw Error($"there is a row {id} already");
        Rows.Add(new Row(id, record, File, m_line));
    }

    void Set(Record record, RecordField field, RowReader reader, TextPlace place, bool isNamed = true)
    {
        if (reader.TakeNone()) return;
        if (isNamed) NamedFields.TryAdd((record.GetRecordType(), field), m_line);
        if (field.TextKey == null || !reader.AtText) record.SetField(field.Index, Value(field.Type, field.Name, reader, place.Below(field.Name)));
        else SetText(record, field, reader, place);
    }

    // The game ignores the text of a translated field and looks its text id up instead, so only the id is written.
    void SetText(Record record, RecordField field, RowReader reader, TextPlace place)
    {
        int id = TextId.Of(place.Table, place.Row, place.Path + field.Name);
        Texts.RemoveAll(t => t.First == id);
        Texts.Add(new TextLine(id, id, reader.Take().Value, File, m_line));
        record.SetField(Field(record.GetRecordType(), field.TextKey!).Index, id);
    }

    object Value(Schema.ValueType type, string name, RowReader reader, TextPlace place)
    {
        switch (type.Kind)
        {
            case ValueKind.List: return reader.Many('[', ']', i => Value(type.Element!, name, reader, place.Below(i)));
            case ValueKind.Map:
                return reader.Many('{', '}',
                    i => KeyValuePair.Create(Value(type.Key!, name, reader, place), Value(type.Element!, name, reader, place.Below(i))));
            case ValueKind.Record: return Record(type.Record!, reader, place);
            default:
                string text = reader.Take().Value;
                return RowValue.Parse(type, text) ?? throw Error($"{name}: {text} is {RowValue.Wanted(type)}");
        }
    }

    Record Record(RecordType type, RowReader reader, TextPlace place)
    {
        Record record = type.Create();
        int next = 0;
        reader.Many<object?>('(', ')', _ =>
        {
            bool isNamed = reader.AtName;
            RecordField field = isNamed ? Field(type, reader.Name())
                : next < type.Fields.Count ? type.Fields[next] : throw Error($"too many values in ( ): {type.FullName} has {type.Fields.Count} fields");
            next = field.Index + 1;
            Set(record, field, reader, place, isNamed);
            return null;
        });
        return record;
    }

    readonly record struct TextPlace(string Table, int Row, string Path)
    {
        public TextPlace Below(object name) => this with { Path = $"{Path}{name}." };
    }
}
