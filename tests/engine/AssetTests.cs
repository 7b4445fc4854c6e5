using Engine.Core;

namespace Tests;

public class AssetTests : ContentTest
{
    [Preload]
    public class Bank : DataAsset { public string[] sounds = []; }
    public class Plain : DataAsset { public int number; }

    [Fact]
    public void Marked_records_are_there_before_anybody_asks_and_others_when_first_used()
    {
        Write(("audio/ui.Bank.json", """{"sounds":["tap"]}"""), ("audio/deep/sea.Bank.json", "{}"), ("audio/a.Plain.json", """{"number":4}"""), ("audio/a.txt", "notes"));
        Assets.Preload();
        Assert.Equal(["audio/deep/sea", "audio/ui"], Assets.Loaded<Bank>().Select(b => b.Path));
        Assert.Empty(Assets.Loaded<Plain>());

        var plain = Assets.Load<Plain>("audio/a")!;
        Assert.Same(plain, Assets.Loaded<DataAsset>().OfType<Plain>().Single());
        Assert.Equal((4, "a", "notes"), (plain.number, plain.Name, Assets.Load<TextAsset>("audio/a")!.Text));
        Assert.Equal(2, Assets.LoadAll<Bank>("audio").Length);
        Assert.Single(Assets.LoadAll<Bank>("audio/deep"));
        Assert.Null(Assets.Load<Plain>("audio/b"));

        EngineObject.Clone(plain).number = 5;
        Assert.Equal(4, plain.number);
        Assert.Empty(Errors);
    }
}
