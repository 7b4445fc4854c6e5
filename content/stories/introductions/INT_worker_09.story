scene; set charts; music music_story_brisk

Zuri | Zuri, charts. I know where everything is. Ask me anything. Go on. | happy | Zuri
Zuri | The Chart Room? Yes. Give me a minute. | hold
Zuri | We're in it. There, you see? Never fails. | happy point
