/*
 * Writes small folders of JSON records and checks how Assets finds, preloads, clones and links
 * them, and which mistakes ContentCheck reports. The nested DataAsset classes serve as the schema:
 * the file name or sheet key names the class, and the JSON keys name its fields. Expected messages
 * hold line and column, so the layout of the JSON texts is part of the tests and can't be
 * reformatted freely.
 */
using Engine.Core;

namespace Tests;

public class AssetTests : ContentTest
{
    /// <summary>
    /// The attribute makes Assets.Preload load the records of this class; those of Plain wait until
    /// one is asked for.
    /// </summary>
    [Preload]
    public class Bank : DataAsset { public string[] sounds = []; }
    public class Plain : DataAsset { public int number; }
    public class Shelf : DataAsset { public Plain[] all = []; }

    [Fact]
    public void Marked_records_are_there_before_anybody_asks_and_others_when_first_used()
    {
        // A Plain record and a text share the path "audio/a"; the type given to Load tells them
        // apart.
        Write(("audio/ui.Bank.json", """{"sounds":["tap"]}"""), ("audio/deep/sea.Bank.json", "{}"), ("audio/a.Plain.json", """{"number":4}"""), ("audio/a.txt", "notes"));
        Assets.Preload();
        Assert.Equal(["audio/deep/sea", "audio/ui"], Assets.Loaded<Bank>().Select(b => b.Path));
        Assert.Empty(Assets.Loaded<Plain>());

        var plain = Assets.Load<Plain>("audio/a")!;
        // Asking for the base class also finds records of derived classes, hence the filter.
        Assert.Same(plain, Assets.Loaded<DataAsset>().OfType<Plain>().Single());
        Assert.Equal((4, "a", "notes"), (plain.number, plain.Name, Assets.Load<TextAsset>("audio/a")!.Text));
        // LoadAll reaches into subfolders: two banks below "audio", one of them in "deep".
        Assert.Equal(2, Assets.LoadAll<Bank>("audio").Length);
        Assert.Single(Assets.LoadAll<Bank>("audio/deep"));
        Assert.Null(Assets.Load<Plain>("audio/b"));

        // A change to the clone must not reach the loaded record that others share.
        EngineObject.Clone(plain).number = 5;
        Assert.Equal(4, plain.number);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_sheet_is_a_folder_of_small_records_and_a_list_may_name_a_folder()
    {
        LoggedErrors.Expect("numbers.records.json", "torn.records.json");
        // The sheet acts as a folder "numbers/" whose keys are file names without the JSON ending.
        // Comments and a comma after the last entry are allowed.
        Write(("numbers.records.json", """
            {
              // The records keep this order.
              "one.Plain": { "number": 1 },
              "deep/three.Plain": { "number": 3 },
              "two.Plain": { "number": 2, "colour": 3 },
              "one.Plain": {},
              "some.Bank": { "sounds": ["tap"] },
            }
            """), ("all.Shelf.json", """{"all":["numbers/","other/four"]}"""), ("other/four.Plain.json", """{"number":4}"""),
            ("empty.Shelf.json", """{"all":["nowhere/"]}"""), ("torn.records.json", """
            {
              "one.Plain": {
            """), ("README.md", "For people."));
        // "numbers/" brings in its Plain records in the order of the sheet, 1, 3, 2, with the one
        // in "deep" and without the Bank. The second, empty "one.Plain" doesn't displace the
        // first.
        Assert.Equal([1, 3, 2, 4], Assets.Load<Shelf>("all")!.all.Select(p => p.number));
        Assert.Equal("tap", Assets.Load<Bank>("numbers/some")!.sounds[0]);

        var problems = ContentCheck.Read(ContentFolder).Select(p => p.ToString()).ToArray();
        Assert.Contains("numbers.records.json: \"one.Plain\" stands here twice", problems);
        // Lines and columns count from 1, comment lines included, and the column is where the
        // unknown key begins.
        Assert.Contains("numbers.records.json, line 5, column 31: Plain has no field \"colour\"", problems);
        Assert.Contains("empty.Shelf.json, line 1, column 9: no Plain in \"nowhere/\"", problems);
        Assert.Single(problems, p => p.StartsWith("torn.records.json, line ", StringComparison.Ordinal));
        Assert.Equal(4, problems.Length);
        Assert.Equal("numbers.records.json, line 5: odd", ContentCheck.At(Assets.Load<Plain>("numbers/two")!, "number", "odd").ToString());
    }

    /// <summary>
    /// The data field is private; the attribute lets the JSON fill it. The field like takes the
    /// path of another Ware.
    /// </summary>
    public class Ware : DataAsset { [Data] Values data = new(); public Values Data => data; public Ware? like; }
    public class Values { public string id = ""; public int price; public string[] needs = []; }

    [Fact]
    public void A_record_may_take_the_fields_of_another()
    {
        LoggedErrors.Expect("broken.records.json");
        // "from" takes over the fields of another record, "with" replaces strings in them, and the
        // record's own fields come on top. So two gets ware-2 as id and in needs, its own price 7,
        // and keeps nuts.
        Write(("wares.records.json", """
            {
              "one.Ware": { "data": { "id": "ware-1", "price": 5, "needs": ["ware-1", "nuts"] } },
              "two.Ware": { "from": "wares/one", "with": { "ware-1": "ware-2" }, "data": { "price": 7 } },
              "three.Ware": { "from": "wares/one", "with": { "ware-1": "ware-3", "nuts": "corks" } },
            }
            """), ("broken.records.json", """
            {
              "lost.Ware": { "from": "wares/on" },
              "copied.Ware": { "from": "wares/two" },
              "round.Ware": { "from": "broken/round" },
              "odd.Ware": { "from": "wares/one",
                "with": { "ware-9": "ware-2", "nuts": 5 } },
              "bad.Ware": { "data": { "price": "dear" }, "like": "wares/none" },
              "mended.Ware": { "from": "broken/bad", "data": { "price": 7 }, "like": "wares/one" },
              "late.Ware": { "data": {}, "from": "wares/one" },
            }
            """));
        Assert.Equal(["ware-1 5 ware-1 nuts", "ware-2 7 ware-2 nuts", "ware-3 5 ware-3 corks"],
            new[] { "one", "two", "three" }.Select(name => Assets.Load<Ware>("wares/" + name)!.Data).Select(data => $"{data.id} {data.price} {string.Join(' ', data.needs)}"));

        // Sorted, so that the whole list can be compared. "mended" is missing from it because its
        // own price and like cover the faulty ones it takes from "bad". "copied" fails because its
        // source itself takes fields from a third record.
        var problems = ContentCheck.Read(ContentFolder).Select(p => p.ToString()).Order(StringComparer.Ordinal).ToArray();
        Assert.Equal(["broken.records.json, line 2, column 26: no Ware \"wares/on\"; did you mean \"wares/one\"?",
            "broken.records.json, line 3, column 28: \"wares/two\" takes its own fields from \"wares/one\": name that one",
            "broken.records.json, line 4, column 27: \"broken/round\" takes its own fields from \"broken/round\": name that one",
            "broken.records.json, line 5, column 25: \"wares/one\" has no \"ware-9\" to replace",
            "broken.records.json, line 7, column 36: Values.price takes a whole number, not \"dear\"",
            "broken.records.json, line 7, column 54: no Ware \"wares/none\"; did you mean \"wares/one\"?",
            "broken.records.json, line 9, column 30: Ware has no field \"from\"; a record begins with \"from\", and \"with\" comes next"], problems);
    }
}
