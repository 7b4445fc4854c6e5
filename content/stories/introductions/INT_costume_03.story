scene; set bakery; music music_story; skin sunday

Gus | It's my birthday hat. It isn't my birthday. I find both at once a bit much. | happy | Gus
Gus | Every room pays double for it. You can sing, if you like. Just the shapes.
